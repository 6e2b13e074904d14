import { defineStore } from 'pinia'
import { getEmpower } from '@/util/http/core'

/** Extensions that the back-end has switched on. */
export const useAuthorStore = defineStore('author', {
  state: () => ({ authorList: [] as string[] }),
  getters: { getAuthorList: ({ authorList }) => authorList },
  actions: {
    setAuthorList(list: string[]) {
      this.authorList = list
    },
    async updateAuthorList() {
      if (this.authorList.length) return
      const answer = await getEmpower().catch(() => undefined)
      if (answer?.data.msg === 'ok') this.setAuthorList(answer.data.data)
    },
  },
})
