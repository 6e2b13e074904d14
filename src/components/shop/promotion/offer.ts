import type { PromoterState } from '@/types/promotion'
import { isOn } from '@/util/flag'
import { route } from '@/util/navigation'

/** What the way to becoming a promoter says, and where its button leads. */
export interface Offer {
  lines: [string, string]
  /** what is still to be done */
  conditions: string[]
  /** there is an agreement to accept */
  agrees: boolean
  button: string
  /** the button applies; else it opens this route, or only closes */
  applies?: boolean
  url?: string
}

const lacking = {
  lines: ['抱歉，您未达到相关要求，', '暂无法开通相关权限！'] as [string, string],
  agrees: true,
}

/** Becoming one by buying something. */
function purchase({ goods_type, goods }: PromoterState): Pick<Offer, 'conditions' | 'button' | 'url'> {
  const { id, type, name = '', store_name = '' } = goods ?? {}
  if (goods_type === 'one_goods')
    return {
      conditions: [`购买指定商品：${store_name}`],
      button: '立即前往',
      url: route('/packageB/product/product', { id }),
    }
  if (goods_type === 'column_goods')
    return {
      conditions: [`购买指定${Number(type) === 0 ? '专栏' : '单品'}：${name}`],
      button: '立即前往',
      url: route('/packageC/columnsDetails/columnsDetails', { id, type }),
    }
  return { conditions: ['购买任意商品'], button: '我知道了' }
}

export function promotionOffer(state: PromoterState): Offer {
  if (isOn(state.on_apply))
    return {
      lines: ['您好，您的申请已经提交', '我们将在3-7个工作日内为您审核'],
      conditions: [],
      agrees: false,
      button: '好的',
    }
  if (Number(state.agent_way) === 1 || isOn(state.arrive_condition))
    return {
      lines: ['恭喜，您已达到相关要求', '可以申请开通推广权限啦！'],
      conditions: [],
      agrees: true,
      button: '立即申请，马上赚钱',
      applies: true,
    }
  if (Number(state.agent_way) === 3) return { ...lacking, ...purchase(state) }
  return { ...lacking, conditions: state.need_condition ?? [], button: '好的' }
}
