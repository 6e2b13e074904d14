import { vendorFile } from '@/util/vendor-file'
import type { Film } from './film'

// This runs in the view, which is a web page on phones as well.

/** What the app wants of the player. */
export interface Order {
  film: Film
  /** where it starts, in seconds */
  from: number
  /** how often it was told to pause */
  pauses: number
  /** how often it was told to leave the full screen */
  shrinks: number
}

/** A film that fills the screen is wide or upright. */
export type PlayerState = 'playing' | 'paused' | 'wide' | 'upright' | 'inPlace' | 'failed'

interface VendorPlayer {
  ready(handle: () => void): void
  on(event: string, handle: () => void): void
  one(event: string, handle: () => void): void
  play(): Promise<void> | undefined
  pause(): void
  currentTime(seconds: number): void
  isFullscreen(): boolean
  exitFullscreen(): void
  videoWidth(): number
  videoHeight(): number
  dispose(): void
}
interface Vendor {
  (element: HTMLVideoElement, options: object): VendorPlayer
  getComponent(name: 'Component'): { prototype: { localize(text: string, ...more: unknown[]): string } }
  getTech(name: 'Html5'): {
    prototype: { addRemoteTextTrack(track: { src?: string }, ...more: unknown[]): unknown }
  }
}
declare const TCPlayer: Vendor

/**
 * Whoever made a film names its tracks, and the vendor's player writes names and addresses as HTML: here nothing in
 * them can act.
 */
function tame({ getComponent, getTech }: Vendor) {
  const component = getComponent('Component').prototype
  const { localize } = component
  component.localize = function (...words) {
    return localize.apply(this, words).replace(/&/g, '&amp;').replace(/</g, '&lt;')
  }
  const film = getTech('Html5').prototype
  const { addRemoteTextTrack } = film
  film.addRemoteTextTrack = function (track, ...more) {
    const src = track.src?.replace(/["<>\s]/g, encodeURIComponent)
    return addRemoteTextTrack.call(this, { ...track, src }, ...more)
  }
}

let isTame = false
async function loadVendor() {
  await Promise.all(['player.js', 'hls.js', 'player.css'].map(vendorFile))
  if (!isTame) tame(TCPlayer)
  isTame = true
}

/** Plays a film in a box of the page, as soon as the vendor's player is there. */
export function openPlayer(box: HTMLElement, order: Order, tell: (state: PlayerState) => void) {
  let player: VendorPlayer | undefined
  let { pauses, shrinks } = order
  let closed = false
  /** It may be told to rest before it is there. */
  let rests = false
  function rest() {
    rests = true
    player?.pause()
  }
  // On a tab that nobody looks at, a box has no height.
  const watcher = new IntersectionObserver(([{ boundingClientRect }]) => boundingClientRect.height || rest())
  watcher.observe(box)

  // A finger on the player's controls turns no page around it. The player itself follows it on the document.
  for (const name of ['touchstart', 'touchmove'])
    box.addEventListener(name, (event) => {
      const { target, touches, changedTouches } = event as TouchEvent
      if (!(target as Element).closest('.vjs-control-bar')) return
      event.stopPropagation()
      const init = { touches: [...touches], changedTouches: [...changedTouches] }
      if (name === 'touchmove') document.dispatchEvent(new TouchEvent(name, init))
    })

  async function start() {
    await loadVendor()
    if (closed) return
    const video = document.createElement('video')
    for (const name of ['playsinline', 'webkit-playsinline']) video.setAttribute(name, 'true')
    box.appendChild(video)

    const { film, from } = order
    const made = TCPlayer(video, { ...film, poster: '', posterImage: true, reportable: false })
    player = made
    made.on('play', () => tell('playing'))
    made.on('pause', () => tell('paused'))
    made.on('error', () => tell('failed'))
    const shape = () => (made.videoWidth() > made.videoHeight() ? 'wide' : 'upright')
    made.on('fullscreenchange', () => tell(made.isFullscreen() ? shape() : 'inPlace'))
    made.one('loadedmetadata', () => from && made.currentTime(from))
    // A browser may want another tap first; the player offers it.
    made.ready(() => void (rests || made.play()?.catch(() => undefined)))
  }
  start().catch(() => tell('failed'))

  return {
    follow(next: Order) {
      if (next.pauses !== pauses) rest()
      if (next.shrinks !== shrinks) player?.exitFullscreen()
      ;({ pauses, shrinks } = next)
    },
    close() {
      closed = true
      watcher.disconnect()
      player?.dispose()
    },
  }
}
