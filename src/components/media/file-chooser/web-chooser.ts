import { vendorFile } from '@/util/vendor-file'

// This runs in the view, which is a web page on phones as well.

/** What takes a file: a path of the back-end, or the video vendor. */
export type Target = BackEnd | Vendor
interface BackEnd {
  url: string
  header: Record<string, string>
  formData?: Record<string, string>
}
interface Vendor {
  /** the back-end's leave to store one film there */
  signature: string
}

/** How the vendor keeps a film. */
export interface StoredFilm {
  fileId: string
  video?: { url?: string }
  cover?: { url?: string }
}

/** What the app wants of the chooser. */
export interface Choice {
  /** kinds of files, as browsers name them; empty for all */
  accept: string
  /** in MB; 0: as large as you like */
  maxSize: number
  /** how many chosen files were let go, and where the last one goes */
  uploads: number
  target?: Target
  /** the data address of a file that was chosen elsewhere */
  given?: string
}

export type Report =
  | { step: 'chosen'; isTooLarge: boolean }
  | { step: 'progress'; part: number }
  | { step: 'stored'; answer: unknown }
  | { step: 'failed' }

interface VendorUpload {
  on(event: 'media_progress', handle: (progress: { percent: number }) => void): void
  done(): Promise<unknown>
  cancel(): void
}
declare const TcVod: {
  default: new (options: object) => { upload(what: { mediaFile: File }): VendorUpload }
}

type Progress = (part: number) => void
/** An upload that ends with what was answered; `onStart` gets what breaks it off. */
type Send<To> = (file: File, to: To, tell: Progress, onStart: (stop: () => void) => void) => Promise<unknown>

const sendToBackEnd: Send<BackEnd> = (file, { url, header, formData = {} }, tell, onStart) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('POST', url)
    for (const [name, value] of Object.entries(header)) request.setRequestHeader(name, value)
    request.upload.onprogress = ({ loaded, total }) => tell(loaded / total)
    request.onload = () => (request.status === 200 ? resolve(request.responseText) : reject(request.status))
    request.onerror = reject
    const body = new FormData()
    for (const [name, value] of Object.entries(formData)) body.append(name, value)
    body.append('file', file)
    request.send(body)
    onStart(() => request.abort())
  }).then((text) => JSON.parse(text as string))

const sendToVendor: Send<Vendor> = async (file, { signature }, tell, onStart) => {
  await vendorFile('uploader.js')
  const client = new TcVod.default({
    getSignature: async () => signature,
    allowReport: false,
    enableRaceRegion: false,
  })
  const upload = client.upload({ mediaFile: file })
  upload.on('media_progress', ({ percent }) => tell(percent))
  onStart(() => upload.cancel())
  return upload.done()
}

/** Covers a box with what opens the system's own chooser, and uploads what is chosen there. */
export function openChooser(box: HTMLElement, choice: Choice, tell: (report: Report) => void) {
  let { uploads, maxSize } = choice
  let file: File | undefined
  let isClosed = false
  let stop = () => {}

  const input = Object.assign(document.createElement('input'), { type: 'file', accept: choice.accept })
  input.style.cssText = 'position: absolute; top: 0; left: 0; width: 100%; height: 100%; opacity: 0'
  function take(chosen: File) {
    file = chosen
    tell({ step: 'chosen', isTooLarge: maxSize > 0 && file.size > maxSize * 1024 * 1024 })
  }
  input.onchange = () => {
    const [chosen] = input.files ?? []
    // Else the same file couldn't be chosen once more.
    input.value = ''
    if (chosen) take(chosen)
  }
  box.appendChild(input)

  let given: string | undefined
  async function follow(next: Choice) {
    maxSize = next.maxSize
    if (next.uploads !== uploads && next.target && file) void send(file, next.target)
    uploads = next.uploads
    if (!next.given || next.given === given) return
    given = next.given
    const content = await (await fetch(given)).blob()
    take(new File([content], `${Date.now()}.${content.type.split('/')[1]}`, { type: content.type }))
  }

  async function send(file: File, target: Target) {
    const onProgress = (part: number) => isClosed || tell({ step: 'progress', part })
    const onStart = (ends: () => void) => (isClosed ? ends() : (stop = ends))
    try {
      const answer = await ('url' in target
        ? sendToBackEnd(file, target, onProgress, onStart)
        : sendToVendor(file, target, onProgress, onStart))
      if (!isClosed) tell({ step: 'stored', answer })
    } catch {
      if (!isClosed) tell({ step: 'failed' })
    }
  }

  void follow(choice)
  return {
    follow,
    close() {
      isClosed = true
      stop()
    },
  }
}
