import type { Address } from '@/types/mall'
import { type DeliveryShop } from '@/util/http/shop'

/** Where a shop's addresses are chosen and written. */
export const addressScreens: Record<DeliveryShop, { list: string; editor: string }> = {
  ebapi: { list: '/packageB/address/address', editor: '/packageB/address/addressManage' },
  shopapi: { list: '/packageC/points-order/address', editor: '/packageC/points-order/address-manage' },
}

export const blankAddress = (): Address => ({
  real_name: '',
  phone: '',
  province: '',
  city: '',
  district: '',
  detail: '',
  is_default: 0,
})

export const placeText = ({ province, city, district, detail }: Address) =>
  [province, city, district, detail].filter(Boolean).join(' ')

/** What an address lacks, in words for its owner. */
export function addressFault({ real_name, phone, province, city, district, detail }: Address): string {
  if (!real_name) return '请填写收货人姓名'
  if (!/^1[3-9]\d{9}$/.test(phone)) return '请输入正确的手机号码'
  if (!province || !city || !district) return '请选择所在地'
  return detail ? '' : '请填写您的详细地址'
}
