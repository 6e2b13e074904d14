import { plan } from './records'

const pointsGoods = 'id,image,image_150,store_name,store_info,is_virtual,price_project{item{jifen_name}}'
/** on a shelf, and on its own page */
const shownGoods = `id,store_name,store_info,image,image_350,slider_image,description,price_project{${plan}},limit_num,stock,sales,ficti`
const pointsOrder = `order_id,_status{_type,_msg,_title},status_pic,out_time,receiving_time,_add_time,add_time_y,add_time_h,_pay_time,product_info{${pointsGoods}},real_name,user_phone,user_address,pay_postage,pay_score,pay_cash,pay_price,paid,pay_type,no_delivery,delivery_name,delivery_id,ShipperCode,order_sn,combination_id,is_pink_success,shop_code`

export const points = {
  'shopapi/auth_api/confirm_order': `productInfo{id,store_name,image,postage,is_virtual,price_project{${plan}}},orderKey`,
  'shopapi/auth_api/create_order_new': 'result,pay_price',
  'shopapi/user_api/get_order': pointsOrder,
  'shopapi/user_api/get_user_order_list': pointsOrder,
  'shopapi/user_api/user_take_order': '',
  'shopapi/shop_api/shop_column_list': `id,name,type,product_list{${shownGoods}}`,
  'shopapi/shop_api/get_shop_column_list': shownGoods,
  'shopapi/shop_api/details': `storeInfo{${shownGoods}}`,
  'shopapi/shop_api/getcode': 'code,image',
  'shopapi/auth_api/getmessage': 'Success,Traces{AcceptTime,AcceptStation}',
  'commonapi/index/myscore': 'name,value,flag',
  'commonapi/index/myscorelog': 'model,explain,type,create_time,score{name,value}',
  'drapi/user/qiandao': 'jifen{name,one},scores{flag,num}',
  'drapi/user/getsignlist': 'sign_list{sign},sign_count',
  'drapi/user/jifentype': 'name,flag,status',
  'drapi/user/usergrade': 'usergrade{grade,diff,next,icon,image,new_name}',
  'drapi/user/zidingyi': '',
  'drapi/user/addwatchadvlog': '',
  'drapi/common/renwu_nav': 'link{url}',
}
