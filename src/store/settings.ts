import { loginPage } from '@/appConstants'
import { refusal } from '@/util/envelope'
import { getAppBasicConfig, getMemberSetting, getUserInfo } from '@/util/http/core'
import type { RootState } from './state'

/** Settings that a few screens fetch for themselves. */
export const settings = (state: RootState) => ({
  /** Fetches the settings as sent; sends visitors to sign in where the site shows them nothing. */
  async getInfoConfig() {
    const { data } = (await getAppBasicConfig()).data
    const visitorsMayBrowse = Number(data.tourist_visit ?? 1) !== 0
    if (!visitorsMayBrowse && refusal((await getUserInfo()).data).need_login === 1)
      uni.reLaunch({ url: loginPage })
    state.basicConfig = data
  },

  async getMembershipSetting() {
    const { code, msg, data } = (await getMemberSetting()).data
    state.MembershipSetting = Number(code) === 200 && msg === 'ok' ? data : {}
  },
})
