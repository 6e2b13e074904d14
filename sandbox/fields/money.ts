import { column } from './columns'
import { card } from './mall'

const outcome = 'status,info'
/** A payment at a service, or from the wallet. */
const payment = `${outcome},need_login,order_info,appConfig,result{appConfig}`
/** An order that the cashier takes. */
const asked = 'orderId,title,money,successTip'
const offered = 'id,image,store_name,price,show_seller,seller_back'

export const money = {
  'payapi/index/check_password': outcome,
  'payapi/index/set_password': outcome,
  'payapi/index/forget_password': outcome,
  'payapi/index/withdraw': outcome,
  'payapi/index/withdraw_to_wallet': outcome,
  'payapi/index/get_order_list': 'unique,order_type,info,create_time,pay_time,amount,amount_type',
  'payapi/index/get_recharge_meal':
    'money{token_ios,token_other},recharge_remark{name,content},meal{id,token_num,money,project_id}',
  'payapi/index/recharge_token': 'status,order_id,info',
  'payapi/index/pay_order': payment,
  'ebapi/auth_api/pay_order_new': payment,
  'shopapi/auth_api/pay_order_new': payment,
  'payapi/index/queryorder': 'trade_state',
  'payapi/index/cancelpay': '',
  'drapi/com/createpayorder': 'order_id',
  'drapi/user/getrewardprice': 'num',
  'drapi/user/reward': 'order_id,info',
  'drapi/answer/paylook': `needPay,${asked}`,
  'box/user/create_order': asked,
  'box/user/create_luck_order': asked,
  'payapi/index/get_my_wallet':
    'enable_money,disable_money,token_ios,token_other,status,error_code,info,need_login',
  'payapi/index/get_order_detail':
    'info,amount,amount_type,pay_time,create_time,pay_type,order_id,call_back_order_id,status,order_change{info,create_time,desc}',
  'drapi/membership/get_membership_item':
    'id,name,status,finite,selling_price,selling_price_ios,apple_iap_id,origin_price,is_show_origin,is_recommend',
  'drapi/membership/get_membership_info': 'id,finite,expire_time,expire_time_format',
  'drapi/membership/get_membership_right': 'id,alias,summary,logo,sort,jump,url,content',
  'drapi/membership/confirm_order': 'item_info{id,selling_price},order_key',
  'drapi/membership/create_order': 'order_id',
  'drapi/membership/get_membership_history': 'id,item_name,price,create_time_format,get_way',
  'ebapi/public_api/get_member_product': card,
  'columnapi/public_api/get_member_column': column,
  'drapi/com/conversion_secret_key': '',
  'drapi/com/conversion_secret_key_record':
    'conversion_goods_name,secret_key_name,secret_key_number,conversion_time',
  'drapi/forumshop/is_no_forum_user':
    'is_user,is_no_pay,pay_forum_type,pay_forum_price_type,price,price_ios,integral_name,period_of_validity,pay_forum_join_time,pay_forum_join_time_begin,pay_forum_join_time_end',
  'drapi/forumshop/forum_confirm_order': 'order_key,pay_type{flag{flag}}',
  'drapi/forumshop/forum_create_order': 'order_id',
  'shareapi/index/isseller': 'is_seller',
  'shareapi/index/sellerinfo':
    'invite_code{code},has_income,agent_tixian_config_day,total_income,month_income,day_income',
  'shareapi/index/sellergoodslist': offered,
  'shareapi/index/sellercolumngoodslist': offered,
  'shareapi/index/sharehaibao': 'haiBaoList{url}',
  'shareapi/index/getagreement': 'agent_xieyi_config',
  'shareapi/seller/incomestatement': 'agent_income_config',
  'shareapi/seller/myincome':
    'total_income,has_income,month_income,last_month_arrive_income,last_month_income,back_day_order_num,day_income,back_yesterday_order_num,yesterday_income',
  'shareapi/order/index':
    'create_time,status_show,is_zg,goods_title,goods_info_list{image,store_name,sku,goods_title},pay_money,back_to_my_money,order_id,end_time_show',
  'shareapi/money/index':
    'has_income,min_out,max_out,rules,weixin{account,weixin_name,image},alipay{account,image}',
  'shareapi/money/cancashout': '',
  'shareapi/money/docashout': '',
  'shareapi/money/cashoutlist':
    'out_income,out_list{id,out_num,type,account,status,fail_reason,create_time_show,finish_time_show}',
  'shareapi/seller/mygroup':
    'group_user_num,level1_user_num,level2_user_num,leval1_user_list{user_info{avatar,nickname},create_time_show,child_num,order_num,inviter_user_info{nickname}},level2_user_list{user_info{avatar,nickname},create_time_show,child_num,order_num,inviter_user_info{nickname}}',
  'drapi/common/invite_reward': 'reward_type,template',
  'drapi/user/invite_message': 'count,score,invite_reward',
  'drapi/user/get_invite_log': 'count,data{uid,avatar,nickname,create_time}',
}
