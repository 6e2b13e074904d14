import http from './interface'
import type { LimitPage } from '@/types/common'
import type {
  CashOutRecord,
  CashOutRequest,
  CashOutTerms,
  CommissionOrder,
  PromotedGoods,
  Promoter,
  PromoterIncome,
  PromoterState,
  PromoterTeam,
} from '@/types/promotion'

/** Whether the user is a promoter, and how to become one. */
export const howToSeller = () => http.get<PromoterState>('/shareapi/index/howToSeller')

/** Applies for becoming a promoter. */
export const applySell = () => http.get<string>('/shareapi/index/applySell')

/** The promoters' agreement, as HTML. */
export const getAgreement = () => http.get<{ agent_xieyi_config: string }>('/shareapi/index/getAgreement')

/** The promoter's summary. */
export const getPromotionInfo = () => http.get<Promoter>('/shareapi/index/sellerInfo')

/** "可以提现" when income can be withdrawn. */
export const canCashOut = () => http.get<string>('/shareapi/Money/canCashOut')

/** What can be withdrawn, and where it went the last time. */
export const cashOut = () => http.get<CashOutTerms>('/shareapi/Money/index')

/** Asks for income to be paid out; "提现申请成功！" when the request was taken. */
export const doCashOut = ({ type, account, image, out_num, weixin_name }: CashOutRequest) =>
  http.post<string>('/shareapi/Money/doCashOut', { type, account, image, out_num, weixin_name })

/** What was paid out, and the total. */
export const cashOutList = () =>
  http.get<{ out_income: number | string; out_list: CashOutRecord[] }>('/shareapi/Money/cashOutList')

/** The promoter's income by day and month. */
export const myIncome = () => http.get<PromoterIncome>('/shareapi/Seller/myIncome')

/** Whom the promoter has brought in. */
export const myGroup = () => http.get<PromoterTeam>('/shareapi/Seller/myGroup')

/** Orders that earn the promoter something: by state (0 all, 1 paid, 2 settled, 3 void), or those that a word finds. */
export const getCommissionOrders = (query: LimitPage & { status?: number; keyword?: string }) =>
  http.get<CommissionOrder[]>('/shareapi/order/index', query)

/** How income is settled, as HTML. */
export const incomeStatement = () =>
  http.get<{ agent_income_config: string }>('/shareapi/Seller/incomeStatement')

/** Goods that earn a commission. */
export const sellerGoodsList = () => http.get<PromotedGoods[]>('/shareapi/Index/sellerGoodsList')

/** Columns that earn a commission. */
export const sellerColumnGoodsList = () => http.get<PromotedGoods[]>('/shareapi/Index/sellerColumnGoodsList')

/** Posters whose code leads to `qrcode_url`, an encoded address. */
export const shareHaiBao = ({ qrcode_url }: { qrcode_url: string }) =>
  http.get<{ haiBaoList: { url: string }[] }>('/shareapi/index/shareHaiBao', { qrcode_url })
