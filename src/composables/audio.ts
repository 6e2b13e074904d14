import { onScopeDispose, reactive } from 'vue'
import { emitEvent, useEvent } from '@/util/events'
import { msg } from '@/util/toast'

/** In seconds; 0 while it isn't known, which phones may call -1. */
const lengthOf = ({ duration }: UniApp.InnerAudioContext) => (duration > 0 ? duration : 0)

/** A sound and the place that it has reached, in seconds. It ends with the component that plays it. */
export function useAudio(address: () => string) {
  const audio = reactive({ isPlaying: false, currentTime: 0, duration: 0 })
  /** Made at the first tap: lists show many sounds that nobody plays. */
  let player: UniApp.InnerAudioContext | undefined
  let playing = ''
  let hasBegun = false

  function open() {
    const player = uni.createInnerAudioContext()
    // Phones move a sound only once it has begun.
    player.onPlay(() => {
      if (!hasBegun && audio.currentTime) player.seek(audio.currentTime)
      hasBegun = true
    })
    player.onTimeUpdate(() => {
      if (!audio.isPlaying) return
      audio.currentTime = player.currentTime
      audio.duration = lengthOf(player) || audio.duration
    })
    player.onPause(() => (audio.isPlaying = false))
    player.onEnded(rewind)
    player.onError(() => {
      clearTimeout(timer)
      audio.isPlaying = false
      drop()
      msg('播放失败，请稍候重试')
    })
    return player
  }

  function rewind() {
    hasBegun = false
    audio.isPlaying = false
    audio.currentTime = 0
  }

  /** A player that has failed stays silent: the next tap takes another, which goes on from the same place. */
  function drop() {
    hasBegun = false
    player?.destroy()
    player = undefined
  }

  function take() {
    // The same address once more would start the sound from its beginning.
    if (player && playing === address()) return player
    if (playing !== address()) rewind()
    player ??= open()
    player.src = playing = address()
    return player
  }

  /** Goes on where the sound stands, or from a chosen second. */
  function play(from?: number) {
    const player = take()
    if (!audio.isPlaying) emitEvent('stop')
    audio.isPlaying = true
    if (from !== undefined) player.seek((audio.currentTime = from))
    player.play()
  }

  let timer: ReturnType<typeof setTimeout> | undefined
  /** Learns how long the sound is before it plays; phones can't tell at once. */
  function load() {
    audio.duration = lengthOf(take())
    if (!audio.duration) timer = setTimeout(load, 500)
  }

  /** Another second, without starting a silent sound. */
  const seek = (second: number) => take().seek((audio.currentTime = second))

  function pause() {
    audio.isPlaying = false
    player?.pause()
  }

  useEvent('stop', pause)
  onScopeDispose(() => {
    clearTimeout(timer)
    drop()
  })

  return Object.assign(audio, { play, pause, load, seek })
}

const two = (number: number) => String(Math.floor(number)).padStart(2, '0')

/** Seconds as 03:07; with hours where the whole sound is that long. */
export function formatTime(told: number | undefined, duration = told) {
  const [seconds, whole] = [told, duration].map((time) => Number(time) || 0)
  const parts = [(seconds % 3600) / 60, seconds % 60]
  return (whole < 3600 ? parts : [seconds / 3600, ...parts]).map(two).join(':')
}

/** The same in minutes, however long: 62:05. */
export const inMinutes = (seconds: number) => [seconds / 60, seconds % 60].map(two).join(':')
