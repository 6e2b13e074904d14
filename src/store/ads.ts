import type { Interstitial } from '@/types/ad'
import { getOpenAdv, getOpenList, getUniAdList } from '@/util/http/core'
import { readStored, writeStored } from '@/util/storage'
import { askTogether } from './run'
import type { RootState } from './state'

/** Advertisements that the launch fetches. */
export const ads = (state: RootState) => ({
  async getUniAd() {
    const { msg, data } = (await getUniAdList()).data
    state.uniAdList = msg === 'ok' ? (data?.data ?? []) : []
  },

  async getOpenAdvStore() {
    const { code, msg, data } = (await askTogether('splash', getOpenAdv)).data
    state.openAdv = (Number(code) === 200 && msg === 'ok' && data) || {}
  },

  /** Fetches the advertisement that is laid over the home tab. */
  async getTableOpenAdvStore(ask: { platform: string; is_show: boolean; is_first?: 1 }) {
    const { code, msg, data } = (await getOpenList(ask)).data
    const ad: Interstitial | undefined = Number(code) === 200 && msg === 'ok' ? data?.[0] : undefined
    const onlyOnce = ad && Number(ad.show_rate) === 0
    if (onlyOnce && readStored('firstOpen')) return
    if (onlyOnce) writeStored('firstOpen', ad)
    state.tableOpenList = ad ? { data: ad, is_show: ask.is_show } : { msg: 'error' }
  },

  editTableOpenList(is_show: boolean) {
    state.tableOpenList.is_show = is_show
  },
})
