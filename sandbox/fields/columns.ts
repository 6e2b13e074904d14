import { categoryTree, couponsOf, orderOf } from './mall'
import { plan } from './records'

export const column = `id,name,store_name,image,type,price,member_price,is_free,free_show,score,author{nickname},sales,cate_name,is_member_goods,is_member_discount,jifen_name,services{id,name}`
const columnOrder = orderOf(
  'id,store_name,name,image,price,ios_price,cash_type,is_free,is_column,attrInfo{suk,price,ios_price}',
).replace('cartInfo{', 'total_price,cash_type,cartInfo{product_id,')
const chapters = 'id,name,type,create_time,is_trial,is_read'
const columnFull = `${column},images,introduction,ot_price,ios_price,cash_type,price_project{${plan}},create_time,read_count,seller_back,score_name,author{avatar,nickname,summary},is_collect,is_set,is_book_shelf,list{${chapters}}`

const catalog = 'id,name,type,img,is_read,create_time,browse_num'

export const columns = {
  ...couponsOf('columnapi'),
  'columnapi/coupons_api/get_user_coupon_order': 'id,coupon_price,use_min_price,end_time',
  'columnapi/column_api/index': 'id,name,type',
  'columnapi/column_api/get_class_list': `list{${column}}`,
  'columnapi/column_api/get_type_column': categoryTree,
  'columnapi/column_api/search': `${column},ot_price,product_count`,
  'ebapi/column_api/recommendproductlist': 'id,image,store_name,test_nickname,num_q,price,income',
  'ebapi/column_api/send_thread_knowledge': column,
  'columnapi/column_api/is_sets': 'is_set',
  'columnapi/column_api/get_column_catalog': catalog,
  'columnapi/column_api/get_content': 'name,is_read,info,img,content',
  'columnapi/column_api/zan': '',
  'columnapi/column_api/user_comment_product': 'info',
  'columnapi/column_api/docollect': 'info',
  'columnapi/column_api/delcollect': 'info',
  'columnapi/column_api/buy_free': '',
  'columnapi/user_api/user_comment_product': '',

  'ebapi/column_api/get_cart_list':
    'id,cart_id,image,store_name,store_info,price,name,num_q,add_time,test_avatar,test_nickname,test_signature',
  'ebapi/column_api/zg_remove_one_cart': '',
  'ebapi/column_api/zg_remove_cart': '',
  'ebapi/column_api/get_book_count': '',
  'columnapi/auth_api/now_buy_zg': 'cartId',
  'columnapi/auth_api/create_zg_order': 'result{orderId,midkey}',
  'columnapi/auth_api/pay_order_new': '',
  'columnapi/column_api/fahuo': '',
  'ebapi/column_api/fahuo': '',
  'columnapi/auth_api/cancel_order': '',
  'columnapi/auth_api/cacheorder':
    'orderKey,priceGroup{totalPrice,storePostage,vipPrice},cartInfo{id,truePrice,productInfo{image,storeName,name,price,cash_type,is_column,attrInfo{suk,price}}}',
  'columnapi/user_api/get_user_order_list_zg': columnOrder,
  'columnapi/user_api/get_order': columnOrder,
  'columnapi/store_api/get_order_product':
    'cart_info{cart_num,productInfo{image,store_name,name,price,is_column}}',
  'columnapi/column_api/get_column_list': columnFull,
  'columnapi/column_api/get_product': columnFull,
  'columnapi/column_api/productinfo':
    'name,content,type,author{avatar,nickname,signature},media_url,info,img,m_type,video_cover,file_id,ali_play_auth,PlayAuth,is_read',
  'columnapi/column_api/get_my_buy': `id,product{${column}}`,
  'columnapi/column_api/get_collect_list': `id,product{${column},is_buy}`,
  'columnapi/column_api/product_reply_list':
    'id,uid,avatar,icon,nickname,is_red,comment,add_time,user_home{region},zan,is_zan',
}
