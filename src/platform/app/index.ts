/*
 * Offers the phone's abilities to the rest of the program as one `Platform` object for the app.
 * Small ones are wrapped right here around `plus` and `uni`, larger ones come from neighbouring
 * modules. Callbacks become promises, and listeners such as `onKeyboard` and `whenConnected`
 * return a function that the caller has to run to stop them.
 */
import { whileLoading } from '@/util/toast'
import type { Platform, PushMessage } from '../types'
import { apple } from './apple'
import { onArrival } from './arrival'
import { greyWindow } from './grey'
import { askPermission } from './permission'
import { recorder } from './recorder'
import { share } from './share'
import { signIn } from './sign-in'

/**
 * Whatever is not iOS counts as Android.
 */
const system = () => (uni.getSystemInfoSync().platform === 'ios' ? 'ios' : 'android')

interface PushCounter {
  setBadge(count: number): void
}

export const platform: Platform = {
  registerPlatform: system,

  appVersion: () =>
    new Promise((resolve) =>
      plus.runtime.getProperty(plus.runtime.appid ?? '', ({ version }) => resolve(version ?? '')),
    ),

  online: async () => (await uni.getNetworkType({})).networkType !== 'none',
  restart: () => plus.runtime.restart(),
  // Reads and empties in one go, so that the link which started the app is followed once; a second
  // call finds nothing.
  takeLaunchArguments() {
    const text = plus.runtime.arguments ?? ''
    plus.runtime.arguments = ''
    return text
  },
  onArrival,
  onKeyboard(handle) {
    // Kept in a constant because the listener can only be removed by the same function that was
    // registered.
    const changed = ({ height }: { height: number }) => handle(height)
    uni.onKeyboardHeightChange(changed)
    return () => uni.offKeyboardHeightChange(changed)
  },
  openOutside: (url) => plus.runtime.openURL(url),
  openInstalled: () => true,

  push: {
    clearBadge() {
      plus.runtime.setBadgeNumber(0)
      // The push service counts on its own.
      if (system() === 'ios') (plus.ios.importClass('GeTuiSdk') as unknown as PushCounter | null)?.setBadge(0)
    },
    onMessage(handle) {
      // Before the user accepts the privacy prompt the push service must not start.
      if (plus.runtime.isAgreePrivacy()) uni.onPushMessage((message) => handle(message as PushMessage))
    },
    notify: ({ title, content = '', payload }) =>
      uni.createPushMessage({ title, content, payload: payload as object }),
    clientId: async () => (await uni.getPushClientId({})).cid,
  },

  // An order that is already text goes on unchanged, an object becomes JSON. A payment that fails
  // or is cancelled rejects.
  pay: async (provider, order) => {
    await uni.requestPayment({
      provider,
      orderInfo: typeof order === 'string' ? order : JSON.stringify(order),
    } as UniNamespace.RequestPaymentOptions)
  },

  apple,

  signIn,

  share,
  askPermission,

  async watchAd(adpid) {
    const ad = uni.createRewardedVideoAd({ adpid })
    // It takes some seconds until it can start.
    await whileLoading(
      '加载中',
      () =>
        new Promise((resolve, reject) => {
          ad.onLoad(resolve)
          ad.onError(reject)
        }),
    )
    // A second promise, as the one above was settled when the advertisement had loaded. Both
    // listeners are set before `show`, so neither event can slip by.
    return new Promise((resolve, reject) => {
      // The earlier `onError` can only reject the promise of loading; a failure while showing
      // needs its own.
      ad.onError(reject)
      // Closing early resolves with false and does not reject; a missing `isEnded` counts as not
      // watched.
      ad.onClose(({ isEnded }: { isEnded?: boolean }) => {
        ad.destroy()
        resolve(!!isEnded)
      })
      void ad.show()
    })
  },

  greyWindow,
  turnScreen: (to) => plus.screen.lockOrientation(to),

  savePicture: async (filePath) => void (await uni.saveImageToPhotosAlbum({ filePath })),
  keepFile: async (tempFilePath) => (await uni.saveFile({ tempFilePath })).savedFilePath,

  // A path that cannot be resolved is an answer, false, and not an error.
  hasFile: (path) =>
    new Promise((tell) =>
      plus.io.resolveLocalFileSystemURL(
        path,
        () => tell(true),
        () => tell(false),
      ),
    ),

  whenConnected(callback) {
    // Runs the callback on every change that leaves the phone connected, not just the first;
    // losing the connection is passed over.
    const hear = ({ isConnected }: { isConnected: boolean }) => isConnected && callback()
    uni.onNetworkStatusChange(hear)
    return () => uni.offNetworkStatusChange(hear)
  },

  recorder,

  pathToBase64: (path) =>
    new Promise((resolve, reject) => {
      // The last of three steps: the path gives an entry, the entry a file, and the file is read
      // here. The result is the whole data URL with its `data:` head, not the bare base64 text. An
      // error at any step rejects.
      const readFile = (file: PlusIoFile) => {
        const reader = new plus.io.FileReader()
        reader.onloadend = () => resolve(reader.result ?? '')
        reader.onerror = reject
        reader.readAsDataURL(file)
      }
      plus.io.resolveLocalFileSystemURL(
        path,
        (entry) => (entry as unknown as PlusIoFileEntry).file(readFile, reject),
        reject,
      )
    }),

  base64ToPath: (dataUrl) =>
    new Promise((resolve, reject) => {
      // `data:image/jpeg;base64,…` gives `jpeg`, which becomes the ending of the file; a text
      // without such a head is saved as `png`.
      const type = /^data:image\/(\w+)/.exec(dataUrl)?.[1] ?? 'png'
      const path = `_doc/picture-${Date.now()}.${type}`
      const { Bitmap } = plus.nativeObj ?? {}
      // `nativeObj` may be missing, hence the `?? {}` above: the caller gets a rejection instead
      // of an exception about an undefined object.
      if (!Bitmap) return reject(new Error('no bitmaps on this phone'))
      const bitmap = new Bitmap(path)
      bitmap.loadBase64Data(
        dataUrl,
        () =>
          bitmap.save(
            path,
            {},
            () => {
              // The picture is in its file by now, so the bitmap can give its memory back.
              // Clearing it before `save` is done would take away what is being written.
              bitmap.clear()
              resolve(path)
            },
            reject,
          ),
        reject,
      )
    }),
}
