const relation =
  'uid,nickname,avatar_128,icon,fans,is_follow,follow_me,is_red,grade,admin,is_show_dep,real_name,rztx,user_position,all_certification_entity_pc{rztx,name}'

export const members = {
  'drapi/user/usercard':
    'is_me,is_follow,forum_count,my_picture{id,path},visit_history{data{uid,avatar_35,icon},count},certification{rztx,name},user{uid,nickname,real_name,is_show_dep,is_red,avatar,avatar_128,icon,grade{icon,new_name},member_info{status},user_background,ip_home{region},signature,follow,fans,sex,rztx,user_position,dep_first_name},is_black,info,need_login',
  'drapi/user/myfollow': `user{${relation}}`,
  'drapi/user/myfans': `list{${relation}}`,
  'drapi/user/be_recommend': relation.replace('avatar_128', 'avatar_128,avatar'),
}
