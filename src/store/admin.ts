import { defineStore } from 'pinia'
import type { BanReason, BanTime } from '@/types/moderation'
import { getBanTimeAndReason } from '@/util/http/core'

const otherReason: BanReason = { id: 0, name: '其他原因', sort: 999, status: 1 }

/** Reasons and durations that moderators choose from when they ban somebody. */
export const useAdminStore = defineStore('admin', {
  state: () => ({ forbiddenSetting: { reason: [] as BanReason[], time: [] as BanTime[] } }),
  getters: {
    /** With one more reason, which the moderator types. */
    getForbiddenSetting: ({ forbiddenSetting: { reason, time } }) => ({
      time,
      reason: [...reason, otherReason],
    }),
  },
  actions: {
    setForbiddenSetting(setting: { reason?: BanReason[]; time?: BanTime[] }) {
      this.forbiddenSetting = { ...this.forbiddenSetting, ...setting }
    },
    /** Fetched once a run; after a failure the next call tries again. */
    async updateForbiddenSetting() {
      const { reason, time } = this.forbiddenSetting
      if (reason.length || time.length) return
      const answer = await getBanTimeAndReason().catch(() => undefined)
      if (answer?.data.msg === 'ok') this.setForbiddenSetting(answer.data.data)
    },
  },
})
