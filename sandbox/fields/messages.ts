const msgUser =
  'uid,nickname,avatar_64,icon,grade{icon,new_name},is_red,is_show_dep,real_name,rztx,ip_home{region}'
const quoted = 'tid,title,content,image,type_name{name},user{nickname}'

export const messages = {
  'drapi/commessage/messagesupport': `user{${msgUser}},create_time,post{${quoted}}`,
  'drapi/commessage/messageinteraction': `user{${msgUser},is_follow},create_time`,
  'drapi/commessage/messagecomment': `user{${msgUser}},create_time,nameless_id,own_post_content{content,image,author_uid},own_post_id,post_id,post_content,post{tid,title,content,image,event_id,detail_thread{user{nickname},is_support_reply_nameless},is_support_reply_nameless,type,is_me},route`,
  'drapi/commessage/messagenew': 'create_time,logo,title,summary,tid',
  'drapi/commessage/messageusernotice': 'title,create_time,content,route,link_id,invite_status',
  'drapi/commessage/messagenotice': 'title,create_time,content,url',
  'drapi/commessage/message_index':
    'at_message{is_read,content,send_time},reply_count,reply{content,send_time},support_count,support{content,send_time},follow_count,follow{content,send_time},im_count,im_message,message_register{user{uid,nickname,avatar_256},title,send_time},message_new{is_read,title,send_time},message{is_read,content,send_time},notice{is_read,title,create_time},message_new_send{is_read,content,send_time}',
}
