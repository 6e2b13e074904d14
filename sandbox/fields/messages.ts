import { post } from './records'

const msgUser =
  'uid,nickname,avatar_64,icon,grade{icon,new_name},is_red,is_show_dep,real_name,rztx,ip_home{region}'
const quoted = 'tid,title,content,image,type_name{name},user{nickname}'
const mentioning = `id,tid,author_uid,post_content,user{uid,nickname,real_name,avatar,icon,is_red,is_show_dep,rztx,ip_home{region},grade{icon},forum_admin_one,forum_admin_two},create_time,at_user{uid,nickname},is_at,image,title,content,summary,type_name{type},type,video_id,video_cover,post{detail_thread{is_support_reply_nameless}}`
const push = 'name,wechat,wechat_sign,ding,ding_sign,flying_book,flying_book_sign'

export const messages = {
  'drapi/commessage/messagesupport': `user{${msgUser}},create_time,post{${quoted}}`,
  'drapi/commessage/messageinteraction': `user{${msgUser},is_follow},create_time`,
  'drapi/commessage/messagecomment': `user{${msgUser}},create_time,nameless_id,own_post_content{content,image,author_uid},own_post_id,post_id,post_content,post{tid,title,content,image,event_id,detail_thread{user{nickname},is_support_reply_nameless},is_support_reply_nameless,type,is_me},route`,
  'drapi/commessage/messagenew': 'create_time,logo,title,summary,tid',
  'drapi/commessage/messageusernotice': 'title,create_time,content,route,link_id,invite_status',
  'drapi/commessage/messagenotice': 'title,create_time,content,url',
  'drapi/commessage/message_index':
    'at_message{is_read,content,send_time},reply_count,reply{content,send_time},support_count,support{content,send_time},follow_count,follow{content,send_time},im_count,im_message,message_register{user{uid,nickname,avatar_256},title,send_time},message_new{is_read,title,send_time},message{is_read,content,send_time},notice{is_read,title,create_time},message_new_send{is_read,content,send_time}',
  'drapi/commessage/messageat': `notice{id,own_post_id,post_id,user{uid},type,is_support_reply_nameless,post{${mentioning}},thread{${post}}}`,
  'drapi/commessage/messagenewsend': `post{${post}},send_time`,
  'drapi/commessage/popuplist': 'id,title,content,route,link_id,thread_id',
  'drapi/commessage/setreadone': '',
  'drapi/commessage/readallmessage': '',
  'drapi/com/setinvite': '',

  'drapi/user_message_manage/getusermessagemanagelist': 'data{id,name},count',
  'drapi/user_message_manage/getusermessagemanagedetail': `${push},channel_name{id,name},forum_name{id,name}`,
  'drapi/user_message_manage/editusermessage': 'info',
  'drapi/user_message_manage/setstatus': '',

  'imapi/account/getopenid': '',
  'imapi/account/create_chat': 'to_uid_im',
  'imapi/account/get_chat_message': 'register_message{send_time,title,image,summary,bind_thread}',
  'imapi/account/setimnoread': '',
  'chat/public/api/login/chatinit':
    'chat{id,users,user{id,nickname,avatar,drel_uid},contentType,last_chat,update_time,no_read}',
  'chat/public/api/message/getchatmessage':
    'message{id,contentType,content,self,avatar,date,is_show_time},user{*{avatar,drel_uid}}',
  'chat/public/api/chat/onmessage_three_zero': 'status,info,is_ai,word',
  'chat/public/api/chat/onmessage': 'id,status,info',
  'chat/public/api/message/read_all': '',
  'chat/public/api/message/delete_chat': '',
}
