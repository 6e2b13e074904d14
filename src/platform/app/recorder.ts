import type { Platform } from '../types'

/** milliseconds; whoever records ends it earlier */
const longest = 600000

export const recorder: Platform['recorder'] = {
  start: () =>
    new Promise((resolve, reject) => {
      // The phone has one, which tells its last listeners.
      const recorder = uni.getRecorderManager()
      const file = new Promise<string>((done, failed) => {
        recorder.onStop(({ tempFilePath }: { tempFilePath: string }) => done(tempFilePath))
        recorder.onError((failure: unknown) => {
          // Else the framework takes it for running for ever.
          recorder.stop()
          reject(failure)
          failed(failure)
        })
      })
      file.catch(() => undefined)
      recorder.onStart(() => resolve({ file, stop: () => recorder.stop() }))
      recorder.start({ format: 'wav', duration: longest })
    }),
}
