// Records that several areas send.

/** What something costs: in yuan, in tokens, in points. */
export const plan = 'item{amount,member_price,jifen_num,jifen_name,is_cash,is_jifen,cash_type}'

export const author =
  'uid,nickname,avatar,avatar_64,icon,is_red,is_show_dep,real_name,grade{icon,new_name},is_member,rztx,ip_home{region},is_follow,forum_admin_one,forum_admin_two,user_position'

export const post = `id,post_id,type,is_weibo,is_announce,from,status,create_new_time,send_time,create_time,fid,forum{id,name,logo,logo_src_pc_98,type},class_id,class_name,topic,oid,user{${author}},author_uid,nameless_id,is_del_thread,is_me,title,summary,content,image{image,width,height,format},cover,cover_mode,video_url,video_cover,video_cover_pu,animated_cover,video_cover_size,video_cover_pu_size,video_id,psign,ali_play_auth,video_time,video_url_time,video_url_width,video_url_height,audio_id,audio_url,audio_time,file,product_id,column_id,at_user,at_department,at_attention_user,view_count,reply_count,answer_num,support_count,is_support,collect_count,is_collect,is_top,top_end_time,index_top,index_top_end_time,detail_top,detail_top_end_time,personal_top,is_essence,high_light,is_recommend,is_new,is_close_comment,is_support_reply_nameless,need_pay,pay_set,reward_open,reward_user,reward,send_message,see_user,see_department,look_jurisdiction,qid,question{id,title,content,image,cover_mode,status,end_time,end_time_show,is_answer,post_count,problem_count,is_anonymous,fid,is_show,is_edit_power,anonymous,message_type,allow_rely,allow_rely_anonymous,power_choose},answer,answer_user,accept_answer_id,award_score_type,look_score_type,look_score,event_id,event,image_170_170,image_112_112,image_350_173,image_show_type,is_show_comment,type_name,draft,time`
