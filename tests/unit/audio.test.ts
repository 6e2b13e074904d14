import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { formatTime, useAudio } from '@/composables/audio'

it.each([
  [187, undefined, '03:07'],
  [3723, undefined, '01:02:03'],
  [42.9, 187, '00:42'],
  [42, 3723, '00:00:42'],
])('writes %i seconds of %i as %s', (seconds, duration, text) =>
  expect(formatTime(seconds, duration)).toBe(text),
)

/** A phone's player: a new address starts from the beginning, and moves only once it plays. */
function fakePlayer() {
  const heard: Record<string, () => void> = {}
  const listen = (name: string) => (handle: () => void) => void (heard[name] = handle)
  let address = ''
  let hasBegun = false
  const player = {
    currentTime: 0,
    duration: 187,
    playing: false,
    set src(value: string) {
      address = value
      player.currentTime = 0
      hasBegun = false
    },
    get src() {
      return address
    },
    play() {
      player.playing = hasBegun = true
      heard.play?.()
    },
    pause: () => (player.playing = false),
    seek: (time: number) => void (hasBegun && (player.currentTime = time)),
    destroy: () => (player.playing = false),
    onPlay: listen('play'),
    onTimeUpdate: listen('time'),
    onPause: listen('pause'),
    onEnded: listen('ended'),
    onError: listen('error'),
    reach(time: number) {
      player.currentTime = time
      heard.time()
    },
    tell: (name: string) => heard[name](),
  }
  return player
}

let player = fakePlayer()

let life = effectScope()
const showToast = vi.fn()

beforeEach(() => {
  player = fakePlayer()
  life = effectScope()
  showToast.mockClear()
  vi.stubGlobal('uni', {
    ...{ $on: vi.fn(), $off: vi.fn(), $emit: vi.fn() },
    ...{ showToast, createInnerAudioContext: () => player },
  })
})
afterEach(() => life.stop())

const sound = (address = () => '/a.mp3') => life.run(() => useAudio(address)) as ReturnType<typeof useAudio>

it('goes on after a pause where the sound stood', () => {
  const audio = sound()
  audio.play()
  player.reach(42)
  audio.pause()
  expect(audio).toMatchObject({ isPlaying: false, currentTime: 42 })
  audio.play()
  expect(player.currentTime).toBe(42)
})

it('returns to the beginning at the end, and for another sound', () => {
  const address = ref('/a.mp3')
  const audio = sound(() => address.value)
  audio.play()
  player.reach(187)
  player.tell('ended')
  expect(audio).toMatchObject({ isPlaying: false, currentTime: 0 })

  audio.play(60)
  address.value = '/b.mp3'
  audio.play()
  expect(player).toMatchObject({ src: '/b.mp3', currentTime: 0 })
})

it('says when a sound cannot be played, and goes on from there with another player', () => {
  const audio = sound()
  audio.play()
  player.reach(42)
  player.tell('error')
  expect(audio.isPlaying).toBe(false)
  expect(showToast).toHaveBeenCalled()

  player = fakePlayer()
  audio.play()
  expect(player).toMatchObject({ src: '/a.mp3', currentTime: 42, playing: true })
})

it('falls silent with its component', () => {
  sound().play()
  expect(player.playing).toBe(true)
  life.stop()
  expect(player.playing).toBe(false)
})
