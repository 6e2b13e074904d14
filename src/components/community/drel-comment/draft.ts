import { storedPaths } from '@/components/common/upload-images/picture-list'
import { idsOf, uidsOf } from '@/components/people/choosing/audience'
import { storeUnsent, unsent } from '@/composables/unsent'
import type { NewComment } from '@/types/comment'
import type { Flag, Id } from '@/types/common'
import type { AddedPicture } from '@/types/picture'
import type { ChosenDepartment, ChosenMember } from '@/types/composer'
import type { Target } from './comment'

/** What somebody has written and not sent yet, under the names of the input bar's models. */
export interface Draft {
  value: string
  img: AddedPicture[]
  /** until the writer chooses, as the post itself */
  isNameLess: Flag
  at_user: ChosenMember[]
  at_department: ChosenDepartment[]
}

/** A text in the input bar, and whom it answers. */
export interface Writing extends Target {
  draft: Draft
}

const blank = (): Draft => ({
  value: '',
  img: [],
  isNameLess: undefined,
  at_user: [],
  at_department: [],
})

/** What the user has begun to write about something; each thing that can be answered has a draft of its own. */
export const commentDraft = (...about: (Id | undefined)[]) => unsent(blank, 'comment', ...about)

/** Empties a draft once it was accepted, in the phone's storage as well; what was written on meanwhile stays. */
export function clearDraft(draft: Draft, sent: SendValue) {
  if (draft.value !== sent.value) return
  Object.assign(draft, blank())
  storeUnsent()
}

/** A draft as the input bar hands it over. */
export interface SendValue {
  value: string
  nameLess: Flag
  imgList: AddedPicture[]
  /** the stored paths as JSON, or empty */
  uploadList: string
  at_user: ChosenMember[]
  at_department: ChosenDepartment[]
  is_at: 0 | 1
  /** uids, joined by ","; only when somebody is mentioned */
  at_user_list?: string
  at_department_list?: string
}

export function sendValue({ value, img, isNameLess, at_user, at_department }: Draft): SendValue {
  const mentions = at_user.length + at_department.length > 0
  return {
    value,
    nameLess: isNameLess,
    imgList: img,
    uploadList: img.length ? JSON.stringify(storedPaths(img)) : '',
    at_user,
    at_department,
    is_at: mentions ? 1 : 0,
    ...(mentions && { at_user_list: uidsOf(at_user), at_department_list: idsOf(at_department) }),
  }
}

/** The same as it is sent. */
export const contentOf = (
  sent: SendValue,
): Pick<NewComment, 'content' | 'image' | 'is_at' | 'at_user' | 'at_department'> => ({
  content: sent.value,
  image: sent.uploadList,
  is_at: sent.is_at,
  at_user: sent.at_user_list,
  at_department: sent.at_department_list,
})
