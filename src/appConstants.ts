/** Settings fixed when the app is built; `.env` says what each one means. */
export const {
  VITE_BASE_URL: configBaseUrl,
  VITE_PLATFORM_TOKEN: platformToken,
  VITE_AES_KEY: aesKey,
  VITE_AES_IV: aesIv,
  VITE_ONE_TAP_URL: oneTapUrl,
  VITE_CHAT_TOKEN: chatToken,
  VITE_FILING_REGISTER: filingRegister,
} = import.meta.env

/** Addresses of pictures in a vendor's storage contain one of these words. */
export const cloudStorages = [import.meta.env.VITE_TENCENT_STORAGE, import.meta.env.VITE_ALIYUN_STORAGE]

/** A browser build that its own server serves knows its address only when it runs; some addresses need it whole. */
export const here =
  typeof location === 'object' && location.protocol.startsWith('http') ? location.origin : ''
const deploy = import.meta.env.VITE_DEPLOY_ADDRESS
export const configDeployAddress = deploy.startsWith('/') ? here + deploy : deploy

export const loginPage = '/user/login-reg/ophonelogin'

/** Feature packs in this build. */
export enum Pack {
  grid,
  community,
  mall,
  columns,
}
export const version = [Pack.community, Pack.mall, Pack.columns]

/** The version text that the about screen shows. */
export const CurrentVersion = process.env.UNI_APP_VERSION_NAME

export const isFullFunc = false
