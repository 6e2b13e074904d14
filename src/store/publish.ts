import { defineStore } from 'pinia'
import type { PostDraft } from '@/types/composer'

const draft = (): PostDraft => ({
  fid: '',
  class_id: '',
  type: 1,
  title: '',
  content: '',
  cover: '',
  from: 'ios',
  uid: '',
  oid: '0',
  topic: '',
  audio_id: '',
  audio_url: '',
  audio_time: 0,
  send_message: 0,
  is_see: 0,
  see_user: '',
  see_department: '',
  send_user: '',
  send_department: '',
  draft: 0,
  draftId: 0,
  is_nameless: 0,
  is_anonymity: 0,
  is_close_comment: 1,
  is_support_reply_nameless: 0,
  reward_open: 0,
  look_jurisdiction: 0,
  file_data: '',
  cover_mode: '',
  content_pay: false,
  content_rate: 0,
  file_pay: false,
  picture_pay: false,
  pay_type: '',
  pay_amount: '',
})

/** A post being composed. */
export const usePublishStore = defineStore('publish', {
  state: () => ({ cacheData: draft() }),
  actions: {
    updateCacheData(data: PostDraft) {
      this.cacheData = data
    },
  },
})
