import { post } from './records'

const link = 'link_url{url}'
const feed = `thread_list{${post}}`

export const home = {
  'drapi/common/pageindex': `hot_search{title},nav{id,name,icon,${link},sort},channel_list{id,title,sign,is_index,recommend_open,recommend_first_open},announce{title,tid},index_top{${post}}`,
  'drapi/com/getindextop': `index_top{${post}}`,
  'drapi/channel/getchanneldatalist': `${feed},rand_${feed},has_more,count,information_flow_show,video_show_pattern,video_animated_cover,immersion_show_time`,
  'drapi/com/indexthread': `user{user{uid,nickname,avatar,avatar_256,icon,fans,is_follow,is_red,is_show_dep,real_name,user_position,rztx,exist_new_thread},forum{id,name,logo,thread_count,is_follow},post{${post}}},forum{forum_follow{list{id,name,logo_src_pc_98,exist_new_thread}},forum_list{id,name,logo,post_count,member_count,is_member,pay_forum_open,isUser},${feed}}`,
  'drapi/common/nav': `id,name,icon,${link},sort,type`,
  'drapi/common/nav_click': '',
  'drapi/common/get_all_hot_search': 'title',
  'drapi/com/announce': 'title,tid',
  'drapi/weixin/get_live_info':
    'room_info{roomid,name,anchor_name,share_img,cover_img,start_time,live_status,goods{cover_img,name,price,url}},live_replay{media_url}',
  'drapi/weixin/get_shared_code': 'errcode,posterUrl',

  'drapi/adv/get_open_adv': 'status,time,cover,logo,url{url,target}',
  'drapi/adv/get_open_list': 'cover,url{url},show_rate',
  'drapi/adv/adv': `id,type,pic,pic_350_150,${link},platform`,
  'drapi/user/getuniadlist': 'data{ad_slot,ad_type,is_show,ad_unit_id}',
  'drapi/adv/click_census': '',
  'drapi/adv/click_pop_census': '',
}
