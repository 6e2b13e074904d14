import { configBaseUrl, oneTapUrl, platformToken } from '@/appConstants'
import type { ServicePermission } from '@/platform/types'
import type { SignIn } from '@/types/user'
import { systemName } from '../device'
import { transport } from '../transport'

// These requests leave without the sign-in that other requests carry.
const post = <T>(url: string, data: object, header: Record<string, string> = {}) =>
  transport<T>({ url, method: 'POST', data, header })
const ask = <T>(path: string, data: object) =>
  post<T>(configBaseUrl + path, data, { 'Platform-Token': platformToken })

/** Lets the one-tap service look up the number that the permission is for. */
export const onekey_login = (permission: ServicePermission) => post(oneTapUrl, permission)

/** That number. */
export const get_phone = (token_key: string) => ask<{ phone: string }>('/drapi/user/get_phone', { token_key })

/** Signs it in. The token shows that the number is this phone's: numbers alone are no secret. */
export const login_account = ({ phone, token_key }: { phone: string; token_key: string }) =>
  ask<SignIn & { info?: string }>('/drapi/user/login_account', { phone, platform: systemName(), token_key })
