import { loginPage } from '@/appConstants'
import api from '@/util/api'
import { refusal } from '@/util/envelope'
import { getAppBasicConfig, getMemberSetting } from '@/util/http/core'
import type { RootState } from './state'

/** Settings that a few screens fetch for themselves. */
export const settings = (state: RootState) => ({
  /** Fetches the settings as sent; sends visitors to sign in where the site shows them nothing. */
  async getInfoConfig() {
    const { data } = (await getAppBasicConfig()).data
    state.basicConfig = data
    if (Number(data.tourist_visit ?? 1) !== 0) return
    const user = await api.post('/drapi/user/infoGet')
    if (user && Number(refusal(user).need_login) === 1) await uni.reLaunch({ url: loginPage })
  },

  async getMembershipSetting() {
    const { code, msg, data } = (await getMemberSetting()).data
    state.MembershipSetting = Number(code) === 200 && msg === 'ok' ? data : {}
  },
})
