import { onScopeDispose, reactive } from 'vue'
import type { Recording } from '@/platform/types'
import { msg } from '@/util/toast'
import { platform } from '@platform'

const longest = 60

/** Sound that is recorded while a finger holds a button; `take` gets what was held long enough. */
export function useRecording(take: (file: string, seconds: number) => unknown) {
  const record = reactive({ isOn: false, seconds: 0 })
  let recording: Recording | undefined
  let isBusy = false
  let isHeld = false
  let isLeft = false

  async function capture() {
    recording = await platform.recorder.start()
    // The finger may be gone before the phone is ready.
    if (!isHeld) recording.stop()
    record.seconds = 0
    record.isOn = true
    const timer = setInterval(() => {
      if (++record.seconds < longest) return
      msg(`最长录制时间不能超过${longest}秒`)
      release()
    }, 1000)
    try {
      return await recording.file
    } finally {
      clearInterval(timer)
      record.isOn = false
    }
  }

  async function hold() {
    if (isBusy) return
    isBusy = isHeld = true
    try {
      const file = await capture()
      if (isLeft) return
      if (record.seconds) await take(file, record.seconds)
      else msg('录音时间太短')
    } catch {
      msg('录音失败，请检查麦克风')
    } finally {
      isBusy = isHeld = false
    }
  }

  function release() {
    isHeld = false
    if (record.isOn) recording?.stop()
  }
  onScopeDispose(() => {
    isLeft = true
    release()
  })

  return Object.assign(record, { hold, release })
}
