const signIn = 'user,token,token_time'
const newSignIn = `${signIn},reg_time,info`
const serviceSignIn = `${signIn},is_new,info`
const category = 'id,name,desc,image_150,status'
const agreement = 'id,name'
const question = 'id,title'

/** These say in words how it went. */
const inWords = [
  'commonapi/app_message/bind_user_cid',
  'drapi/commessage/user_set_popup',
  'drapi/dingding/bind_dingding',
  'drapi/user/apply_cancellation',
  'drapi/user/bind_ios',
  'drapi/user/bindingemailsend',
  'drapi/user/cancelregister',
  'drapi/user/editcard',
  'drapi/user/emailsend',
  'drapi/user/forgetpassword',
  'drapi/user/ios_verify',
  'drapi/user/passwordedit',
  'drapi/user/passwordlogin',
  'drapi/user/quickverify',
  'drapi/user/updateotheruserinfo',
  'drapi/user/updateuserinfo',
  'drapi/wechat/bindwechat',
  'drapi/weixin/verify',
  'drapi/weixin/wechatbinddel',
  'onekey_login',
]

export const account = {
  ...Object.fromEntries(inWords.map((path) => [path, ''])),
  // The site's settings: each of them is optional.
  'commonapi/system/get_common_config': '*',
  'commonapi/index/getextendsopenlist': '*',
  'drapi/weixin/get_infomation_ad_config': '*',

  'drapi/user/quickcheckverify': `${signIn},is_exit,info`,
  'drapi/user/quickregister': newSignIn,
  'drapi/user/quicklogin_old': newSignIn,
  'drapi/user/login_account': newSignIn,
  'drapi/user/get_phone': 'phone',
  'drapi/weixin/app_weixin_login': serviceSignIn,
  'drapi/user/ios_login': serviceSignIn,
  'drapi/dingding/dingding_login': serviceSignIn,
  'drapi/common/is_mobile': 'is_bind_phone,is_bind_email,is_need_code,is_bind_code',
  'drapi/weixin/checkverify': 'is_invite,info',
  'drapi/weixin/phone': signIn,
  'user/ios_bind_phone': signIn,
  'drapi/user/getinvitecodeuser': 'avatar,nickname,website_name',
  'drapi/user/weixininvite': 'info',
  'drapi/channel/config':
    'channel_edit_page_open,channel_first_page_can_jump,channel_first_page_open,recommend_at',
  'commonapi/user/userwebsiteautologin': signIn,

  'drapi/user/get_user_power': 'power',
  'drapi/user/getinvitecode': 'code',
  'drapi/user/userbindinfo': 'phone,email,weixin,phone_enc,email_enc',
  'drapi/user/get_user_login_info': 'sign,name,is_bind',
  'drapi/user/check_login_type': 'is_password',
  'drapi/user/checkverifybinddel': 'info',
  'drapi/user/checkverifybind': 'info',
  'drapi/user/user_cancellation': 'info',
  'drapi/weixin/appwechatbind': 'name,info',
  'drapi/user/unbind_other_login': 'info',
  'drapi/user/updateavatar': 'info',

  'commonapi/index/get_cache_flush_list': 'name,update_time',
  'commonapi/index/get_app_version': 'version,remark,upgrade_way,platform,ios_url,url',
  'commonapi/system/get_company': 'company_name,related_information',

  'commonapi/system/get_agreement': agreement,
  'commonapi/system/get_agreement_one': 'content',
  'payapi/index/get_payment_agreement': 'name,content',
  'drapi/membership/get_membership_agreement': 'name,content',
  'drapi/common/one_agreement_data': 'name,content',
  'drapi/user/faq_list': question,
  'drapi/user/faq': 'title,desc',

  'commonapi/certification/is_certification': 'is_certification',
  'commonapi/certification/cate_list': category,
  'commonapi/certification/cate': `${category},satisfy_status,cateconditions{id,condition{name,desc,satisfy{status}},condition_value},cateprivileges{id,privilege{icon,name,desc}}`,
  'commonapi/certification/cate_datum_list': 'name,field,form_type,setting,input_tips',
  'commonapi/certification/entity_post': 'desc',
  'commonapi/certification/faq_list': question,
  'commonapi/certification/faq': 'id,title,desc',

  'drapi/user/getcompanylist': 'list{name,credit_no},more,error',
  'drapi/user/getschoollist': 'list{name}',
}
