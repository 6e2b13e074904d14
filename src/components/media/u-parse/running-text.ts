export type Node = UniHelper.RichTextNode
export interface Element extends UniHelper.RichTextNodeNode {
  attrs: Record<string, string>
  children: Node[]
}

const isBlank = (node: Node) => node.type === 'text' && /^[ \t\r\n]*$/.test(node.text)

/** What follows in an element whose beginning was drawn before. */
function restOf({ name, attrs, children }: Element, inner?: Element): Element {
  if (children.every(isBlank)) return { name, attrs, children: [] }
  const rest: Element = { name, attrs: { ...attrs, class: 'more' }, children: [] }
  if (name === 'ol') {
    const finished = children.filter((child) => child.type !== 'text' && child !== inner)
    rest.attrs.start = String(Number(attrs.start ?? 1) + finished.length)
  }
  return rest
}

/**
 * Text with its markup. It can be taken out at any place, to be drawn as one element: the markup around that place
 * goes on in what follows.
 */
export function runningText() {
  let nodes: Node[] = []
  let pictures: string[] = []
  let length = 0
  const around: Element[] = []

  const inside = (depth = around.length) => (depth ? around[depth - 1].children : nodes)

  return {
    /** how much there is to read since the last taking */
    length: () => length,
    depth: () => around.length,
    around: (name: string) => around.find((element) => element.name === name),

    write(text: string) {
      // The view decodes entities once more.
      const encoded = text.replace(/&/g, '&amp;')
      const last = inside()[inside().length - 1]
      if (last?.type === 'text') last.text += encoded
      else inside().push({ type: 'text', text: encoded })
      length += text.trim().length
    },
    put(name: string, attrs: Record<string, string> = {}) {
      inside().push({ name, attrs })
      if (name === 'img') pictures.push(attrs.src)
      length++
    },
    open(name: string, attrs: Record<string, string>) {
      const element = { name, attrs, children: [] }
      inside().push(element)
      around.push(element)
    },
    close() {
      const element = around.pop()
      if (element && !element.children.length && !/^t[dh]$/.test(element.name)) inside().pop()
    },

    /** Nothing when there is nothing to read. */
    take() {
      for (let depth = around.length; depth; depth--)
        if (inside(depth).every(isBlank)) inside(depth - 1).pop()
      const taken = nodes.every(isBlank) ? undefined : { nodes, pictures }

      const rests = around.map((element, depth) => restOf(element, around[depth + 1]))
      nodes = []
      pictures = []
      length = 0
      rests.forEach((rest, depth) => {
        inside(depth).push(rest)
        around[depth] = rest
      })
      return taken
    },
  }
}
