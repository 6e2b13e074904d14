import { post } from './records'

const relation =
  'uid,nickname,avatar_128,icon,fans,is_follow,follow_me,is_red,grade,admin,is_show_dep,real_name,rztx,user_position,all_certification_entity_pc{rztx,name}'
const introduced = `${relation},avatar,signature`

export const members = {
  // The points of every kind stand in it under their flag.
  'drapi/user/infoget':
    'uid,nickname,real_name,avatar,avatar_64,avatar_128,icon,is_red,is_show_dep,dep_first_name,user_position,rztx,ip_home{region},user_background,sex,signature,follow,fans,post_count,store_visit_count,draft_count,add_time,qiandao,exp,member_info{member_info},integral,work,need_login',
  'drapi/user/usercard':
    'is_me,is_follow,forum_count,my_picture{id,path},visit_history{data{uid,avatar_35,icon},count},certification{rztx,name},user{uid,nickname,real_name,is_show_dep,is_red,avatar,avatar_128,icon,grade{icon,new_name,grade},member_info{status},user_background,ip_home{region},signature,follow,fans,sex,rztx,user_position,dep_first_name},is_black,info,need_login',
  'drapi/user/getuserotherinfo': 'company{name,credit_no},school{name,schoolUser}',
  'drapi/user/update_user_background': 'info',
  'drapi/user/myfollow': `user{${relation}}`,
  'drapi/user/myfans': `list{${relation}}`,
  'drapi/user/following_users': introduced,
  'drapi/user/be_recommend': introduced,
  'drapi/user/searchusergroup': 'list{id,name,user_num}',
  'drapi/user/getuserbygroup':
    'list{uid,nickname,real_name,is_show_dep,is_red,grade,admin,avatar,icon,all_certification_entity_pc{name},is_follow}',
  'drapi/user/mycollect': post,
  'shareapi/index/howtoseller':
    'is_seller,is_disable,on_apply,agent_way,arrive_condition,need_condition,goods_type,goods{id,store_name,name,type}',
  'shareapi/index/applysell': '',
  'drapi/common/blacklist': 'uid,avatar,nickname',
  'drapi/common/doblack': '',
}
