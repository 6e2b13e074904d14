import { post } from './records'

const member = 'uid,avatar_128,icon,nickname,real_name,is_show_dep,is_red,grade{icon,new_name}'
const known = `${member},fans,rztx,signature`
const keeper = `${known},avatar_256,is_follow,user_position`
const where = 'forum_name{id,name,type}'
const reasons = 'id,name'

/** What moderators see and do, and what members report to them. */
export const moderation = {
  'drapi/com/isforumadmin': 'forum_admin,forum_super_admin,is_admin,channel_admin',
  'drapi/com/forumadminlist': `adminOne{${keeper}},adminTwo{${keeper}}`,
  'drapi/com/forumadminapply': '',
  'drapi/com/myforumadmin': 'forum{id,name,logo_src,type,is_official,member_count,post_count},level',
  'drapi/com/foruminfoadmin':
    'yesterday{fans,thread,post},all{fans,thread,post},data{user,member,thread,prohibit}',
  'drapi/com/forumadminmember': `list{id,user{${known}},is_fans,nameless_id,create_time,reason,${where}},count`,
  'drapi/com/searchforummember': `list{id,user{${known}},is_fans}`,
  'drapi/com/forumadminmemberapply': '',
  'drapi/com/forumadminapplylist': `id,userInfo{uid,nickname},${where},content,create_time`,
  'drapi/com/applyforumadmin': '',
  'drapi/com/forumadminthread': post,
  'drapi/com/forumadminthreadapply': '',
  'drapi/com/prohibitlist': `id,userInfo{${member}},time{num,time_type},end_time,${where}`,
  'drapi/com/relieveprohibit': '',
  'drapi/com/forum_admin_score_log_list':
    'create_time,admin_name,do_uid,do_nickname,from,uid,nickname,type,tid,thread{summary},reword,explain,forum{name}',
  'drapi/com/get_invite_users': known,
  'drapi/com/invitecirclemember': '',

  'drapi/com/management': 'info',
  'drapi/com/get_user_have_score': 'flag,name,have_num',
  'drapi/com/del_reason_type': reasons,
  'drapi/com/transferforum': 'info',
  'drapi/com/setpersonaltop': 'info',
  'drapi/com/prohibittype': `reason{${reasons},sort,status},time{id,num,time_type}`,
  'drapi/com/prohibit': '',

  'drapi/com/getreportreason': reasons,
  'drapi/com/reportforum': '',
  'drapi/com/reportcomment': '',
  'drapi/user/reportuser': '',

  'drapi/user/assign_user_data': '*{uid,nickname,avatar_64}',
  'drapi/com/get_user_department':
    'department{id,name},user{uid,nickname,avatar,real_name,user_position,rztx}',
  'drapi/user/is_user_prohibit': '',
}
