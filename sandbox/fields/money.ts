export const money = {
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
  'shareapi/seller/mygroup':
    'group_user_num,level1_user_num,level2_user_num,leval1_user_list{user_info{avatar,nickname},create_time_show,child_num,order_num,inviter_user_info{nickname}},level2_user_list{user_info{avatar,nickname},create_time_show,child_num,order_num,inviter_user_info{nickname}}',
  'drapi/common/invite_reward': 'reward_type,template',
  'drapi/user/invite_message': 'count,score,invite_reward',
  'drapi/user/get_invite_log': 'count,data{uid,avatar,nickname,create_time}',
}
