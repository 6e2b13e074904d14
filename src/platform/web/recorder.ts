import type { Platform } from '../types'

/** In whatever format the browser has. */
export const recorder: Platform['recorder'] = {
  async start() {
    const sound = await navigator.mediaDevices.getUserMedia({ audio: true })
    const recorder = new MediaRecorder(sound)
    const parts: Blob[] = []
    const file = new Promise<string>((resolve) => {
      recorder.ondataavailable = ({ data }) => parts.push(data)
      recorder.onstop = () => {
        for (const track of sound.getTracks()) track.stop()
        const [type] = recorder.mimeType.split(';')
        resolve(URL.createObjectURL(new Blob(parts, { type })))
      }
    })
    recorder.start()
    return { file, stop: () => recorder.state === 'inactive' || recorder.stop() }
  },
}
