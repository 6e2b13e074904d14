// In the place of the video vendor's upload client: the sandbox keeps the film.
globalThis.TcVod = {
  default: class {
    constructor({ getSignature }) {
      this.getSignature = getSignature
    }
    upload({ mediaFile }) {
      const request = new XMLHttpRequest()
      const send = async () => {
        const body = new FormData()
        body.append('signature', await this.getSignature())
        body.append('file', mediaFile)
        request.open('POST', '/api/vendors/films')
        request.send(body)
      }
      const done = new Promise((resolve, reject) => {
        request.onerror = reject
        request.onload = () => {
          const { msg, data } = JSON.parse(request.responseText)
          if (msg === 'ok') resolve(data)
          else reject(data)
        }
      })
      void send()
      return {
        on: (_, tell) =>
          (request.upload.onprogress = ({ loaded, total }) => tell({ percent: loaded / total })),
        done: () => done,
        cancel: () => request.abort(),
      }
    }
  },
}
