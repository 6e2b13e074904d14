import { signedIn, type Answers } from '../answer'

/** What members set for themselves, and what the site tells of the company that runs it. */
export const settings: Answers = {
  'drapi/commessage/user_set_popup': signedIn(({ viewer, number }) => {
    viewer.isQuiet = !number('status')
    return viewer.isQuiet ? '已关闭消息弹窗' : '已开启消息弹窗'
  }),
  'commonapi/system/get_company': () => ({
    company_name: '杭州乡居营造科技有限公司',
    related_information: ['business', 'telecom', 'publishing'].map(
      (name) => `/api/public/frontend/licences/${name}.svg`,
    ),
  }),
}
