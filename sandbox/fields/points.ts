import { plan } from './records'

const pointsGoods = 'id,image,image_150,store_name,store_info,is_virtual,price_project{item{jifen_name}}'
const pointsOrder = `order_id,_status{_type,_msg,_title},status_pic,out_time,receiving_time,_add_time,add_time_y,add_time_h,_pay_time,product_info{${pointsGoods}},real_name,user_phone,user_address,pay_postage,pay_score,pay_cash,pay_price,paid,pay_type,no_delivery,delivery_name,delivery_id,ShipperCode,order_sn,combination_id,is_pink_success,shop_code`

export const points = {
  'shopapi/auth_api/confirm_order': `productInfo{id,store_name,image,postage,is_virtual,price_project{${plan}}},orderKey`,
  'shopapi/auth_api/create_order_new': 'result,pay_price',
  'shopapi/user_api/get_order': pointsOrder,
  'shopapi/user_api/get_user_order_list': pointsOrder,
}
