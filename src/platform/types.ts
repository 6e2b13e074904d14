import type { Id } from '@/types/common'

/** A push message; the back-end puts the route that a tap opens into `payload.url`. */
export interface PushMessage {
  type?: 'click' | 'receive'
  data?: { title?: string; content?: string; payload?: { url?: string } | string | null }
}

/** An order as the payment channel wants it, from the back-end's pay answer. */
export type PayOrder = Record<string, unknown>

export interface ShareCard {
  title: string
  desc: string
  link: string
  imgUrl: string
}

/** What WeChat and the phone company answer when the user agrees. */
export interface ServicePermission {
  access_token: string
  openid: string
}

/** What the link carried through which the app was installed or opened. */
interface Arrival {
  /** a post; it is to be shown when `h5guide` is "1" */
  id?: Id
  h5guide?: string
  /** code of whoever shared the link */
  inviteCode?: string
}

/** Rights that the user grants in a dialog of the system, by Android's names. */
export type Permission = 'WRITE_EXTERNAL_STORAGE' | 'CAMERA' | 'RECORD_AUDIO'

/** Sound that is being recorded. */
export interface Recording {
  /** its path; it comes when the recording ends, also by itself */
  file: Promise<string>
  stop(): void
}

/** What only a phone has. The browser's version does the nearest real thing. */
export interface Platform {
  /** what sign-in and registration requests call this platform */
  registerPlatform(): 'android' | 'ios' | 'h5'
  appVersion(): Promise<string>
  /** there is a network; nothing says that the back-end can be reached */
  online(): Promise<boolean>
  restart(): void
  /** what a link opened the app with; empty the second time */
  takeLaunchArguments(): string
  /** tells of such a link; only a vendor's plugin for install attribution knows it: see `app/arrival.ts` */
  onArrival(handle: (arrival: Arrival) => void): void
  /** tells how many pixels of the screen the keyboard covers whenever that changes; returns what ends it */
  onKeyboard(handle: (height: number) => void): () => void
  /** opens an address outside the app: a store page, a download, a browser */
  openOutside(url: string): void
  /** a browser hands over to the app on this phone, where it answers to a scheme; false inside WeChat, which doesn't */
  openInstalled(scheme?: string): boolean

  push: {
    /** the number on the app's icon */
    clearBadge(): void
    onMessage(handle: (message: PushMessage) => void): void
    /** shows a message in the phone's own list */
    notify(message: NonNullable<PushMessage['data']>): void
    /** id under which the push service reaches this device; it reaches no browser */
    clientId(): Promise<string | undefined>
  }

  /** resolves when the order is paid; rejects when it isn't, also when the user gives up */
  pay(provider: 'wxpay' | 'alipay', order: PayOrder | string): Promise<void>

  /** Apple's shop, which alone may sell tokens and memberships on iPhones. */
  apple: {
    /** makes products ready to be bought; rejects where the shop isn't there */
    load(products: string[]): Promise<void>
    /** resolves with Apple's record of the purchase, which the back-end takes as a receipt */
    buy(product: string): Promise<object>
  }

  /** Other services that know the user. Each resolves with nothing when it doesn't come to a sign-in, after saying why. */
  signIn: {
    /** the WeChat app is on this phone */
    hasWeixin(): boolean
    weixin(): Promise<ServicePermission | void>
    /** Apple's record of the user */
    apple(): Promise<object | void>
    /** the number of the phone's own card; its screen stays open until `closeOneTap` */
    oneTap(): Promise<ServicePermission | void>
    closeOneTap(): void
    /** code of the DingTalk client for this organisation */
    dingtalk(organisation: string): Promise<string | void>
  }

  /** opens a scanner for codes, which does what they say; only a page that WeChat shows has one */
  readonly scan?: () => void

  /** plays an advertisement and tells whether it ran to its end; browsers have none to play */
  readonly watchAd?: (unit: string) => Promise<boolean>

  /** takes the colours from all that the app shows, natively rendered screens and title bars included, where the system lets it */
  greyWindow(): void

  /** holds the screen that way round, however the phone is held */
  turnScreen(to: 'landscape-primary' | 'portrait-primary'): void

  /**
   * a page, to a WeChat chat or to the user's moments there; a browser copies its link for that. The `spare` picture
   * is a small one, for when its own can't be made small
   */
  share(scene: 'chat' | 'moments', page: ShareCard & { spare?: string }): Promise<'shared' | 'copied'>

  /** puts a picture into the phone's album; a browser downloads it */
  savePicture(path: string): Promise<void>
  /** puts a downloaded file among the app's own and tells its path; a browser keeps it by itself */
  keepFile(path: string, name: string): Promise<string | undefined>

  /** whether what was chosen still lies there: nothing does once the app has ended */
  hasFile(path: string): Promise<boolean>

  /** calls back whenever there is a network again; returns what ends that */
  whenConnected(callback: () => void): () => void

  /** whether the app may; the system asks the user where that is open */
  askPermission(permission: Permission): Promise<boolean>

  /** what the phone hears; starting resolves once it records */
  recorder: { start(): Promise<Recording> }

  /** a picture file as a data address, and back as a path that picture operations take */
  pathToBase64(path: string): Promise<string>
  base64ToPath(dataUrl: string): Promise<string>
}
