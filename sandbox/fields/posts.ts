import { post } from './records'

export const posts = {
  'drapi/com/threadinfo': post,
  'drapi/com/threadinfodraft': post,
  'drapi/com/add_view_one': '',
  'drapi/common/getthreadrecommend': post,
  'drapi/user/mypost': `list{${post}},totalCount`,
  'drapi/common/userbrowsinghistory': '',
  'drapi/com/deletecom': 'info',
  'drapi/com/threadinfocommentpower': '',
  'drapi/com/commentsectionopenclose': 'info',
  'drapi/com/thread_post_count': '',
  'drapi/com/getsharecontent':
    'type,is_weibo,title,content,cover,image{image},video_cover,user{avatar_64,nickname},share_background,sum_code,background,logo,name,post_count,member_count,essence_count,summary',

  'drapi/com/postadd': 'info',
  'drapi/com/deletecompost': 'info',
  'drapi/answer/acceptanswer': 'info',
  'drapi/com/top_post': 'info',

  'drapi/common/dosupport': 'info,support_count',
  'drapi/common/collect': 'info',
  'drapi/common/delcollect': 'info',
  'drapi/user/follow': 'info',
}
