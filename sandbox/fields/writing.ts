import { post } from './records'

const info = 'info'
const forum = 'id,name,logo_src,logo,type,is_follow,is_anonymous'
const forums = `list{name,child_list{${forum},child_list_three{${forum}}}}`
const topic = 'id,title,image,summary,view_count,post_count,follow_count,is_follow'
const problem = 'id,title,image,type,is_required,option{value,image},score_max'
const respondent = 'uid,avatar,nickname,answer_id'

export const writing = {
  'drapi/com/sendthread': info,
  'drapi/answer/sendquestion': 'info,needPay,orderId,title,money,successTip,threadId',
  'drapi/common/usercomsitepower':
    'set_pay_thread,visit_jurisdiction,nameless_send,nameless_comment,nameless_comment_dominate,message_push,close_comment,upload_file,at_friend,at_friend_all,set_send_voice',

  'drapi/user/getdraftlist': 'id,type,is_weibo,title,summary,image,video_cover,create_time,from',
  'drapi/com/user_draft_detail': `${post},is_anonymity,class_names`,
  'drapi/com/user_draft_del': '',
  'drapi/question/deletequestionnaire': '',

  'drapi/com/forumsend': forums,
  'drapi/com/gettransferfid': forums,
  'drapi/com/forumsendclass': 'list{id,name,is_anonymous,is_anonymous_choose}',
  'drapi/com/forumget': 'forum{logo}',
  'drapi/com/sendtopic': `name,topic{${topic}}`,
  'drapi/com/hot_topic_list': topic,

  'drapi/common/uploadpicture': 'id,path',
  'commonapi/tencent/uploadfile': 'id,name,size',
  'commonapi/tencent/uploadaudio': 'file_id,media_url',
  'commonapi/index/createsignature': 'signature',
  'commonapi/ali_file/createuploadvideo': 'UploadAuth,UploadAddress,VideoId',
  'commonapi/tencent/gettencentfile': 'BasicInfo{MediaUrl}',
  'drapi/com/getthreaddownloadurl': 'download,url',
  'commonapi/ali_file/viewfile': 'WebofficeURL,AccessToken',

  'drapi/answer/getuserscore':
    'openScore,openMoney,scoreType{id,name,flag},scoreInfo,wallet{token_ios,token_other},isWalletOpen',
  'drapi/answer/getuserscoreanswer': 'scoreType{id,name},selfWalletOpen,acceptWalletOpen,openScore,openMoney',
  'drapi/answer/setlook': '',
  'drapi/answer/getinviteuser': 'uid,nickname,avatar_128,real_name,is_show_dep,is_red,grade{icon}',
  'drapi/answer/inviteanswer': '',

  'drapi/question/addquestionnaire': 'id,info',
  'drapi/question/setquestionnaire': info,
  'drapi/question/getquestionnairedetail':
    'id,title,content,image,create_time,end_time,nickname,uid,is_anonymous,is_show,is_edit_power,thread',
  'drapi/question/getproblemlist': `data{${problem},check_value},answer_time,user{avatar,nickname,department_department}`,
  'drapi/question/getproblemdetail': problem,
  'drapi/question/addproblem': info,
  'drapi/question/moveproblem': info,
  'drapi/question/deleteproblem': info,
  'drapi/question/answerproblem': info,
  'drapi/question/deleteanswerquestion': info,
  'drapi/question/getcensus': 'id,option{value,value_count,rate},avg',
  'drapi/question/getanswerlist': respondent,
  'drapi/question/getquestionnairecensus': 'depart{id,name,gid,pid,child}',
  'drapi/question/getdepartuid': respondent,
  'drapi/question/sendremind': '',
}
