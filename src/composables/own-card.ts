import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { Id } from '@/types/common'
import type { User } from '@/types/user'
import { answerText, isRefused, payload, Refused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import type { Answer } from '@/util/http/interface'
import { editUserCardInfo, getUserCardInfo, perfectUserInfo, uploadAvatar } from '@/util/http/profile'
import { msg } from '@/util/toast'
import { platform } from '@platform'
import { auditAi } from './audit'
import { useFirstLoad } from './first-load'

/** Says how the back-end took a change. Tells whether it did: a name that is taken comes as if all were well. */
export async function isAccepted(sending: Promise<Answer<unknown>>) {
  const { data: answer } = await sending
  if (isRefused(answer) && auditAi(answer)) return false
  msg(answerText(answer))
  return !isRefused(answer) && answerText(answer) !== '用户昵称已存在'
}

/** Gives the user another name or sex. */
export async function changeNameOrSex(nickname: string, sex: number) {
  const store = useStore()
  const { token } = store
  // Who has signed out meanwhile has no name any more.
  if (!(await isAccepted(perfectUserInfo(nickname, sex))) || store.token !== token) return false
  store.saveUserInfo({ ...(store.userInfo as User), nickname, sex })
  void store.updateUserInfo()
  return true
}

/** Gives the user another picture, which lies on the phone. */
export async function changeAvatar(path: string) {
  const { data: answer } = await uploadAvatar(await platform.pathToBase64(path))
  if (isRefused(answer)) return auditAi(answer) || msg(answerText(answer))
  msg('上传成功')
  await useStore().updateUserInfo()
}

/**
 * The user's own introduction and photo wall. The back-end stores both at once, so who changes one sends the other
 * as it was read; nothing can be saved before that.
 */
export function useOwnCard() {
  const store = useStore()
  const card = useFirstLoad(async () => {
    await onLaunched()
    if (!store.checkLogin()) throw new Refused('请先登录')
    const { user, my_picture = [] } = payload(await getUserCardInfo({ uid: store.userInfo.uid ?? '' }))
    return { signature: user?.signature ?? '', pictures: my_picture }
  })

  /** Tells whether the back-end took it; the editor below then shows it. */
  async function save(change: { signature?: string; pictures?: Id[] }) {
    if (!card.value) return false
    const { signature, pictures } = card.value
    const picture = (change.pictures ?? pictures.map(({ id }) => id)).join(',')
    const saving = editUserCardInfo({ signature: change.signature ?? signature, picture })
    if (!(await isAccepted(saving))) return false
    void store.updateUserInfo()
    emitEvent('ownCardSaved')
    return true
  }
  return { card, save }
}
