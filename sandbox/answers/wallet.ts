import { refuse, signedIn, type Answers } from '../answer'
import { decrypt } from '../cipher'

/** What members hold, and the password that opens it. */
export const wallet: Answers = {
  'payapi/index/get_my_wallet': signedIn(({ viewer: { wallet, phone } }) => {
    if (!phone) return refuse('请先绑定手机号码', { error_code: 'no_phone' })
    if (!wallet.password) return refuse('请先设置支付密码', { error_code: 'no_password' })
    return {
      enable_money: wallet.money.toFixed(2),
      disable_money: wallet.frozen.toFixed(2),
      token_ios: wallet.iphoneTokens,
      token_other: wallet.tokens,
      status: 1,
    }
  }),
  'payapi/index/set_password': signedIn(({ viewer, text }) => {
    const password = decrypt(text('password1'))
    if (!/^\d{6}$/.test(password) || text('password1') !== text('password2')) return refuse('密码设置失败')
    viewer.wallet.password = password
    return { status: 1, info: '支付密码设置成功' }
  }),
  'commonapi/index/myscore': signedIn(({ viewer }) => [
    { name: '积分', value: viewer.wallet.points, flag: 'integral' },
  ]),
}
