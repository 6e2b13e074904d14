const writer =
  'uid,nickname,avatar,icon,grade{icon},is_red,rztx,ip_home{region},is_show_dep,real_name,user_position'
const reply = `id,tid,author_uid,user{${writer}},nameless_id,is_postReply_author,content,contentText,image_artwork_master,time,support_count,is_support,is_top,is_accept,is_at,at_user{uid,nickname,real_name,user_position,rztx},at_department{dep_name},comment_count,commentType,image,to_user{${writer}}`
const activityReply = `event_id,detail_time,${reply.replace('image_artwork_master,', '')}`
const counters =
  'totalCount,defaultCount,authorAnswerCount,show_identification,show_can_not_look_tip,show_look_more,show_look_tip,show_author_list'

export const community = {
  'drapi/com/threadreply': `list{${reply},comment{${reply}}},${counters}`,
  'drapi/com/threadreplybypost': `list{${reply},comment{${reply}}}`,
  'drapi/com/postreply': `${reply},detail_time`,
  'drapi/event/threadreply': `list{${activityReply},user{is_follow},comment{${activityReply}}},totalCount`,
}
