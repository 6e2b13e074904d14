import { orderOf } from './mall'
import { plan } from './records'

const column = `id,name,store_name,image,type,price,member_price,is_free,free_show,score,author{nickname},sales,cate_name,is_member_goods,is_member_discount,jifen_name,services{id,name}`
const columnOrder = orderOf(
  'id,store_name,name,image,price,ios_price,cash_type,is_free,is_column,attrInfo{suk,price,ios_price}',
).replace('cartInfo{', 'total_price,cash_type,cartInfo{product_id,')
const chapters = 'id,name,type,create_time,is_trial,is_read'
const columnFull = `${column},images,introduction,ot_price,ios_price,cash_type,price_project{${plan}},create_time,read_count,seller_back,score_name,author{avatar,nickname,summary},is_collect,is_set,is_book_shelf,list{${chapters}}`

export const columns = {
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
  'columnapi/column_api/get_collect_list': `id,product{${column}}`,
  'columnapi/column_api/product_reply_list':
    'id,uid,avatar,icon,nickname,is_red,comment,add_time,user_home{region},zan,is_zan',
}
