import { blank } from '@/store/state'
import type { Composition, QuestionnaireChoices } from '@/types/composer'
import type { Kind } from '@/util/composer-kinds'

export const blankChoices = (): QuestionnaireChoices => ({
  end_time: '',
  power_choose: 0,
  people: { users: [], departments: [] },
  is_show: 0,
  anonymous: 0,
  is_edit_power: 0,
  allow_rely: 1,
  allow_rely_anonymous: 0,
  is_anonymous: 0,
  message_type: 0,
})

/** What is being written before anybody has written it. */
export const blankComposition = ({ cover, hasSteps }: Partial<Kind> = {}): Composition => ({
  title: '',
  content: '',
  cover: { path: '', mode: !cover || cover === 'any' ? '' : cover },
  pictures: [],
  video: { id: '', url: '', cover: '', time: '' },
  files: [],
  mentions: { users: [], departments: [] },
  forum: blank.forum(),
  goods: [],
  columns: [],
  settings: {
    isNameless: 0,
    is_support_reply_nameless: 0,
    isCloseComment: 0,
    is_accept_reward: 0,
    messagePush: 0,
    look_jurisdiction: 0,
    seeUserList: [],
    seeDepartMentList: [],
  },
  paid: { unit: '', amount: '', contentPay: 0, contentRate: 0, filePay: 0, picturePay: 0, payType: '' },
  ...(hasSteps && { questionnaire: { settings: blankChoices() } }),
})
