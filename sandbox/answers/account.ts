import { decrypt } from '../cipher'
import { refuse, Reply, signedIn, type Answers } from '../answer'
import { boundAccounts, signIn } from '../world'

/** drapi/user: who is signed in, and how people get in. */
export const account: Answers = {
  'drapi/user/passwordlogin': ({ world, text }) => {
    const [contact, password] = [decrypt(text('phone')), decrypt(text('password'))]
    const member = world.members.find(({ phone, email }) => [phone, email].includes(contact))
    if (member?.password !== password) return refuse('账号或密码错误')
    return new Reply({ msg: 'ok', info: '登录成功', ...signIn(world, member) })
  },
  'drapi/user/infoget': signedIn(({ viewer }) => viewer.user),
  'drapi/user/get_user_power': ({ viewer }) => ({ power: viewer?.power ?? {} }),
  'drapi/user/getinvitecode': signedIn(({ viewer }) => ({ code: viewer.inviteCode })),
  'drapi/user/userbindinfo': signedIn(({ viewer }) => boundAccounts(viewer)),
  'drapi/user/weixininvite': signedIn(() => ({ info: '已记录邀请人' })),
}
