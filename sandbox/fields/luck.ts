const prize = 'logo,title,price'
const box = `id,title,price,sale_back,goods{id,type,content,${prize}}`
/** what somebody else has won */
const win = `id,user{nickname,avatar_64,avatar_35},goods_info{${prize}},price`
const entry = 'num,create_time_show,status'
const draw =
  'id,title,logo,price,score,flag_name,need_num,user_num,status,is_end,end_time_show,content,open_num,prize{create_time,time_str},ticket_title,ticket_time,ticket,open_user{avatar_35,nickname}'
/** a prize on its way */
const order =
  'order_id,order_status,create_time_show,check_time_show,delivery_time_show,goods_type,user_name,user_phone,user_address,delivery_type,delivery_name,delivery_id,ShipperCode,order_sn'

export const luck = {
  'box/index/cate_list': 'id,title',
  'box/index/recommend_list': box,
  'box/index/get_cate_list': box,
  'box/index/get_info': box,
  'box/index/get_index_list': win,
  'box/index/get_log_list': win,
  'box/user/my_list': `${order},price,goods_info{type,${prize}}`,
  'box/user/get_order_info': `${order},price,pay_type,box_data{goods_info{type,${prize}}}`,
  'box/user/get_award_goods': '',
  'box/user/set_receipt': '',
  'box/user/get_column_list': 'data{id,name,image,price,ot_price,is_column,type,author{nickname}},count',
  'box/user/get_award_column': '',
  'box/user/get_luck_num': 'luck_num',
  'loot/index/recommend_list': draw,
  'loot/index/get_list': draw,
  'loot/index/get_info': draw,
  'loot/index/get_index_list': `order_id,loot_data{loot_info{${prize}}},user{avatar_35,nickname}`,
  'loot/index/get_my_log': entry,
  'loot/user/create_order': '',
  'loot/user/my_list': `${order},loot_data{${prize}},logs{${entry}}`,
  'loot/user/get_order_info': `${order},loot_data{loot_info{${prize}}},pay_info{score,name}`,
  'loot/user/get_goods': '',
  'loot/user/set_receipt': '',
  'drapi/bless/info':
    'uid,bless_id,day,background,title,img,content,tip,cover,user{nickname,avatar_64,birth,joined}',
  'drapi/bless/collect_info': 'cover,content',
  'drapi/bless/word_rand': 'content',
  'drapi/bless/collect': '',
  'drapi/bless/collect_log': 'list{id,cover,content,user{nickname,avatar_64}},total',
}
