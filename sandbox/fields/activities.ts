const activity =
  'id,title,cover,type,price_type,is_recommend,start_time,end_time,status_value,enroll_reality_count,price,score_type,enroll_start_time,enroll_end_time,view,check_count'

export const activities = {
  'drapi/event/my_event': `data{${activity}}`,
  'drapi/event/get_event_list': `data{${activity}}`,
}
