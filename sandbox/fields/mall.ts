import { plan } from './records'

export const card = `id,store_name,image,price,ot_price,member_price,is_member_goods,is_member_discount,sales,services{id,name},cate_name,jifen_name,price_project{${plan}}`
const review =
  'avatar,icon,nickname,is_red,uid,nameless_id,product_score,service_score,star,add_time,comment,pics,merchant_reply_content,user_home{region},sku,suk,grade{icon,new_name},id'
const address = 'id,real_name,phone,province,city,district,detail,is_default'
export const orderOf = (goods: string) =>
  `order_id,pay_price,total_num,_add_time,add_time_y,add_time_h,status,_status{_type,_title,_msg,_payType},paid,status_pic,out_time,receiving_time,real_name,user_phone,user_address,cartInfo{productInfo{${goods}},cart_num,truePrice,unique,is_reply},pay_postage,score_num_pay,deduction_price,coupon_price,no_delivery,delivery_name,delivery_id,ShipperCode,order_sn,combination_id,pink_id,is_pink_success,seckill_id,stop_time`
const order = orderOf('id,store_name,image,price,attrInfo{suk,price}')
const coupon = 'id,coupon_price,use_min_price,add_time,end_time'
const categories = 'id,cate_name,pic,product_count'
export const categoryTree = `${categories},child{${categories},child{${categories}}}`
/** of a shop: what it hands out, and what the user has */
export const couponsOf = (shop: string) => ({
  [`${shop}/coupons_api/get_issue_coupon_list`]: `${coupon},title,is_use,use_title`,
  [`${shop}/coupons_api/get_use_coupons`]: `${coupon},coupon_title,status,use_time`,
  [`${shop}/coupons_api/user_get_coupon`]: '',
})
const reviewCounts = 'sum_count,good_count,in_count,poor_count'
const combos = '*{unique,suk,price,old_price,member_price,stock,image,strip_num}'
const attrs = 'productAttr{attr_name,attr_value{attr}}'

export const mall = {
  ...couponsOf('ebapi'),
  'ebapi/public_api/get_store_set': 'id,title,type',
  'ebapi/store_api/get_product_category': categoryTree,
  'ebapi/store_api/get_routine_hot_search': 'id,title',
  'ebapi/public_api/get_index_groom_list': `list{${card}}`,
  'ebapi/public_api/get_cart_limit': '',
  'commonapi/index/get_site_service':
    'service_code,shop_phone,site_service_identity,site_service_introduce,site_service_nickname,site_service_avatar,logo',
  'ebapi/store_api/getviewlist': 'data{id,product_id,add_time,store_data{image,store_name,price}},count',
  'ebapi/store_api/viewdelete': '',
  'ebapi/store_api/get_user_collect_product': 'pid,store_name,image,price,is_zg',
  'ebapi/store_api/collectdelete': '',
  'ebapi/store_api/collect_product': '',
  'ebapi/store_api/uncollect_product': '',
  'drapi/common/user_buy_product': `*{${card}}`,
  'ebapi/store_api/product_reply_count': reviewCounts,
  'ebapi/store_api/product_reply_count_zg': reviewCounts,
  'ebapi/store_api/product_reply_list': review,
  'ebapi/store_api/product_reply_list_zg': review,
  'ebapi/user_api/user_comment_product': '',

  'ebapi/auth_api/set_cart': '',
  'ebapi/auth_api/now_buy': 'cartId',
  'ebapi/auth_api/get_cart_num': '',
  'ebapi/auth_api/change_cart_num': '',
  'ebapi/auth_api/remove_cart': '',
  'ebapi/auth_api/get_cart_list': `valid{id,cart_num,truePrice,trueStock,cart_limit,productInfo{${card},attrInfo{suk}}}`,
  'ebapi/auth_api/confirm_order': `orderKey,priceGroup{totalPrice,storePostage,vipPrice},cartInfo{cart_num,productInfo{image,store_name,price,attrInfo{suk,price},price_project{is_cash,is_jifen,amount,jifen_num,jifen_name}}}`,
  'ebapi/user_api/user_default_address': address,
  'ebapi/user_api/user_address_list': address,
  'ebapi/user_api/edit_user_address': '',
  'ebapi/user_api/remove_user_address': '',
  'shopapi/user_api/edit_user_address': '',
  'shopapi/user_api/remove_user_address': '',
  'shopapi/user_api/user_default_address': address,
  'shopapi/user_api/user_address_list': address,
  'ebapi/coupons_api/get_use_coupon_order': 'id,coupon_price,use_min_price,end_time',
  'ebapi/public_api/get_user_score': 'score_on,score_buy_name,score,cash',
  'ebapi/auth_api/create_order_new': 'result{orderId,midkey}',
  'ebapi/user_api/get_user_order_list': order,
  'ebapi/user_api/get_order': order,
  'ebapi/user_api/get_user_order_num':
    'non_payment,need_send_order,wait_order,need_evaluate_order,refund_order',
  'ebapi/auth_api/time_out': '',
  'ebapi/auth_api/cancel_order': '',
  'ebapi/user_api/user_take_order': '',
  'ebapi/auth_api/order_details': '',
  'ebapi/auth_api/getmessage': 'Success,Traces{AcceptTime,AcceptStation}',
  'ebapi/public_api/get_refund_reason': '',
  'ebapi/auth_api/apply_order_refund': '',
  'ebapi/store_api/get_product_list': card,
  'ebapi/store_api/details': `storeInfo{${card},slider_image,description,stock,fsales,browse,userCollect,give_integral,seller_back,show_seller,services{id,name,icon,explain}},${attrs},productValue{${combos}},reply{${review}},replyCount,replyChance,priceName,good_list,mer_id`,
  'ebapi/pink_api/get_combination_list': 'id,image,title,people,price,product_price',
  'ebapi/pink_api/combination_detail': `storeInfo{id,product_id,title,images,image,price,product_price,people,stock,sales,description,${attrs},productValue{*{unique,price,stock,suk}}},reply{${review}},replyCount,replyChance,pink{id,avatar,nickname,count,stop_time},pink_ok_list,is_pink`,
  'ebapi/pink_api/get_pink':
    'store_combination{id,product_id,title,image,price,product_price,people},store_combination_host{id,image,title,price},goods_cover,pinkT{id,avatar},pinkAll{id,avatar},count,time_end,userBool,current_pink_order',
  'ebapi/seckill_api/seckill_index': 'seckillTime{id,time,state,status,stop},seckillTimeIndex',
  'ebapi/seckill_api/seckill_list': 'id,product_id,image,title,price,stock,percent',
  'ebapi/seckill_api/seckill_detail': `storeInfo{id,title,store_name,images,slider_image,image,price,ot_price,sales,stock,num,services{id,name,icon,explain},description,userCollect},${attrs},productValue{*{unique,price,stock,suk}},reply{${review}},replyCount,replyChance`,
  'ebapi/store_api/get_order_product':
    'cart_info{cart_num,productInfo{image,store_name,name,price,is_column}}',
}
