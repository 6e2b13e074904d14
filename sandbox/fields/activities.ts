import { author, plan } from './records'

const listed =
  'id,title,cover,type,price_type,is_recommend,start_time,end_time,status_value,enroll_reality_count'
const activity = `id,title,cover,content,type,start_time,end_time,address,detailed_address,enroll_deadline,enroll_start_time_show,enroll_end_time_show,is_start_enroll,is_end_enroll,is_enroll,is_power,enroll_power,enroll_count,enroll_reality_count,enroll_condition,enroll_people{uid,nickname,avatar},price_type,price_project{${plan}},is_collect,collect,support,is_support,reply,is_follow,uid,user{${author}},create_time,view,forum{name,logo_src_pc_98}`
/** what somebody has filled in */
const filled = 'name,form_type,content'

export const activities = {
  'drapi/event/get_event_cate_list': 'id,name,child{id,name}',
  'drapi/event/get_event_list': `data{${listed}}`,
  'drapi/event/get_forum_event': `data{${listed},address}`,
  'drapi/event/my_event': `data{${listed},price,score_type,enroll_start_time,enroll_end_time,view,check_count}`,
  'drapi/event/get_event': activity,
  'drapi/event/collect': 'info',
  'drapi/event/postadd': 'info',
  'drapi/event/enroll_event': `datum{${filled},field,input_tips,is_need,setting},deduction{is_allow,can_money,can_integral,score_name,deduction_ratio,max_money,hint_text},event{${activity}}`,
  'drapi/event/enroll': `order_id,status,info,event{${activity}}`,
  'drapi/event/check_event_status': '',
  'drapi/event/get_enroll_info': `${filled},create_time`,
  'drapi/event/get_check_code': 'code,event,user{nickname},create_time,is_invalid,is_check',
  'drapi/event/is_my_check': 'is_show',
  'drapi/event/my_check': 'data{id,title,start_time,end_time,view,enroll_reality_count,check_count}',
  'drapi/event/inspect_code': 'info',
  'drapi/event/check_code': `event{title,start_time,end_time,address,detailed_address},check_user{nickname},user{avatar,nickname,add_time},datum{${filled}}`,
  'drapi/event/sure_check_code': 'info',
  'drapi/event/get_check_num': 'now,all',
  'drapi/event/get_check_list': 'data{user,check_user,check_time,code}',
}
