import { reactive } from 'vue'
import { useLeave } from '@/composables/leave'
import { askToSignIn } from '@/store/redirect'
import { systemName } from '@/util/device'
import { answerText, needsSignIn, refusal } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getWallet } from '@/util/http/wallet'
import { route, routerTo } from '@/util/navigation'
import { amountOf } from '@/util/money'
import { msg } from '@/util/toast'

/** What can be missing before a wallet is in use, and where its owner gets it. */
const missing = {
  phone: { says: '请绑定手机号码', path: '/packageA/account/rebind', query: { type: 'phone' } },
  password: { says: '请设置支付密码', path: '/packageB/wallet/config_code', query: {} },
}

const lacking: Record<string, keyof typeof missing> = { no_phone: 'phone', no_password: 'password' }

/** What the user's wallet holds. Sums are unknown, not nothing, until the back-end has told them. */
export function useWallet() {
  const leave = useLeave()
  const wallet = reactive({
    /** in yuan */
    money: undefined as number | undefined,
    frozen: undefined as number | undefined,
    /** those bought in Apple's shop count apart: an iPhone's wallet holds only them */
    tokens: undefined as number | undefined,
    /** the back-end lets it pay */
    isActive: false,
    lacks: undefined as keyof typeof missing | 'sign-in' | undefined,
    /** what the back-end says about that */
    info: '',
  })

  /** Asks for all of it. Without an answer what was known stays. */
  async function load() {
    const answer = await getWallet()
    if (!answer.msg) return
    wallet.lacks = needsSignIn(answer) ? 'sign-in' : lacking[refusal(answer).error_code ?? '']
    wallet.info = answerText(answer)
    const isIphone = systemName() === 'ios'
    if (wallet.lacks) Object.assign(wallet, { money: 0, frozen: 0, tokens: 0, isActive: false })
    else if (answer.msg === 'ok' && answer.data) {
      const { enable_money, disable_money, token_ios, token_other, status } = answer.data
      wallet.money = amountOf(enable_money) || 0
      wallet.frozen = amountOf(disable_money) || 0
      wallet.tokens = amountOf(isIphone ? token_ios : token_other) || 0
      wallet.isActive = isOn(status)
    }
  }

  /** Whether the wallet can be used; shows its owner the way to what it lacks. */
  async function ready({ says, query = {} }: { says?: string; query?: object } = {}) {
    if (!wallet.lacks) return true
    if (wallet.lacks === 'sign-in') {
      msg(says || '请先登录')
      void askToSignIn({ delay: 1000 })
      return false
    }
    const way = missing[wallet.lacks]
    msg(says || way.says, 2000)
    await leave(() => routerTo({ url: route(way.path, { ...way.query, ...query }) }))
    return false
  }

  return Object.assign(wallet, { load, ready })
}
