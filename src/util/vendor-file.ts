// This runs in the view, which is a web page on phones as well.

const tagOf = (name: string) => {
  const address = `./static/vendors/${name}`
  return name.endsWith('.css')
    ? Object.assign(document.createElement('link'), { rel: 'stylesheet', href: address })
    : Object.assign(document.createElement('script'), { src: address })
}

const files = new Map<string, Promise<void>>()

/** Vendors' code is large: a page gets it when it first needs it. */
export function vendorFile(name: string): Promise<void> {
  const known = files.get(name)
  if (known) return known
  const file = new Promise<void>((resolve, reject) => {
    const tag = tagOf(name)
    tag.onload = () => resolve()
    tag.onerror = (error) => {
      files.delete(name)
      reject(error)
    }
    document.head.appendChild(tag)
  })
  files.set(name, file)
  return file
}
