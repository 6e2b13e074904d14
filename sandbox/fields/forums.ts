import { post } from './records'

const names = 'id,name,title,logo,logo_src,logo_src_pc_130,post_count,follow_count,pay_forum_open'
const listed = `${names},type,pc_logo_src,is_follow,is_hot`
const forum = `${names},summary,content,background,background_pc_1184_300,type,attribute,is_member,is_anonymous,pay_forum_type,date_subscribed`
const circle =
  'id,fid,name,title,logo_src_pc_98,logo_src_pc_68,logo_src_pc_46,follow_count,is_member,type,status'
const topic =
  'id,title,image,summary,view_count,post_count,follow_count,is_follow,nickname,real_name,is_show_dep'
const found = 'id,name,type,logo,post_count,member_count,is_member,pay_forum_open'
const people =
  'uid,avatar,icon,nickname,is_red,grade{icon,new_name},admin,is_show_dep,real_name,fans,rztx,is_follow'

const fans = 'uid,avatar,nickname,user{is_show_dep,real_name},fans,new_fans,last_fans,is_follow'
const points = 'uid,nickname,avatar,avatar_128,score,score_name'
const discussed = 'id,type,title,summary,cover,video_id,video_cover,reply_count,user_nickname,user{nickname}'
const ranked = 'id,title,view_count'

/** Forums, circles, channels and topics; who and what leads, and what is found. */
export const forums = {
  'drapi/com/forumindex': `forum{${forum}},detail_top{${post}},notice{id,title,content},thread{id,name,type,information_flow_show,video_show_pattern,video_animated_cover,immersion_show_time}`,
  'drapi/com/forumpostlist': `list{${post}},count,has_more`,
  'drapi/com/threadlist': `list{${post}}`,
  'drapi/common/getimagecolor': 'r,g,b',
  'drapi/visit_audit/get_fid_power': `visit,audit,audit_message,fid{${forum}}`,
  'drapi/visit_audit/get_forum_power':
    'visit{visit},audit{audit,fid{name,logo}},send_thread{send_thread},user{is_user}',
  'drapi/com/addtoforum': 'info,audit,audit_message',
  'drapi/visit_audit/add_audit': 'info',

  'drapi/com/forumlistone': `list{id,name,child_list{${listed}}}`,
  'drapi/com/forumlisttwo': `list{id,name,child_list{${listed}}}`,
  'drapi/com/allforumlistpc': `list{${listed.replace('is_follow', 'is_member')}},count`,

  'drapi/com/subareaforumpc': 'id,name',
  'drapi/com/mycircles': circle,
  'drapi/com/getcirclebyid': `${circle},pid,summary,logo,background,content,property`,
  'drapi/com/createupdatecircle': '',
  'drapi/com/abandoncircle': '',
  'drapi/com/getinviteurl': 'url{h5_url}',
  'drapi/com/check_invite_url': 'fid,audit',
  'drapi/com/activeinvitecode': 'fid',
  'drapi/ucard/forumlist': `list{${circle},logo_src_pc_35},count`,

  'drapi/channel/allchannellist': '*{id,title,sign,fixed}',
  'drapi/channel/showchannellist': 'id,title,sign,fixed',
  'drapi/channel/setmychannel': '',
  'drapi/channel/recommend': 'id,title',
  'drapi/channel/getchannelthreaddetail': post,
  'drapi/channel/canrecommendlist': 'id,title,is_admin,post_audit,post_intor',
  'drapi/channel/dorecommend': '',

  'drapi/com/topic_class_list': 'id,name',
  'drapi/com/topic_list': topic,
  'drapi/com/topic_detail': topic,
  'drapi/com/topic_weibo_list': post,
  'drapi/common/followtopic': '',
  'drapi/common/followtopicdel': '',
  'drapi/user/my_follow_topic': topic,
  'drapi/user/my_send_topic': topic,

  'commonapi/rank/ranklist': `id,sort,title_one,title_two,rank_list{thread{${discussed}},topic{${ranked}},${fans},${points}}`,
  'commonapi/rank/topicranklist': ranked,
  'commonapi/rank/searchranklist': 'keyword',
  'commonapi/rank/scoreranklist': points,
  'commonapi/rank/userranklist': `list{${fans}},rank{${fans}}`,
  'commonapi/rank/threadranklist': discussed,
  'commonapi/rank/usersignranklist':
    'uid,user{avatar,nickname,is_show_dep,real_name},today,continuous,accumulate',

  'drapi/common/search': `thread_content{${post}},thread{${post}},forum{${found}},user{${people}},thread_news{${post}},thread_weibo{${post}},topic{${topic}},thread_video{${post}},product,zg_goods,question{${post}},thread_answer{${post}}`,
  'drapi/common/searchdrel': `thread{${post}},forum{${found}},user{${people}},thread_news{${post}}`,
  'drapi/common/searchforum': `thread{${post}}`,
  'drapi/common/get_auto_completion': 'keyword',
}
