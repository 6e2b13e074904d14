/*
 * Defines what members can be certified as, with the conditions to meet, the privileges gained and
 * the form to fill in, and answers common questions about it. `certifications` assembles the
 * entries from small builders and from pieces that several entries share. The last entry has no
 * conditions, privileges or fields, so whoever uses the list must cope with empty ones.
 */
import type {
  CertificationCategory,
  CertificationPrivilege,
  CertificationQuestion,
} from '../../src/types/certification'
import type { FieldKind, FormField } from '../../src/types/form'

/** What members must have or be; `key` decides who does. */
interface Condition {
  /**
   * Not unique across certifications: 'rztj4' stands in two of them, with different values.
   */
  key: string
  desc: string
  /**
   * The number to reach, 50 or 500 followers here. It isn't part of `desc`, which would have to be
   * shown together with it. Conditions that are simply met or not leave it out.
   */
  value?: number
}

export interface Certifiable extends Pick<CertificationCategory, 'name' | 'desc' | 'image_150'> {
  id: number
  conditions: Condition[]
  privileges: NonNullable<CertificationPrivilege['privilege']>[]
  fields: FormField[]
}

/**
 * `icon` is just the middle of the file name: 'chat' gives fluent--chat-24-filled.svg.
 */
const gain = (icon: string, name: string, desc: string) => ({
  icon: `/api/public/frontend/icons/fluent--${icon}-24-filled.svg`,
  name,
  desc,
})
/**
 * One object shared by the first two certifications, so changing it in place would show in both.
 */
const badge = gain('ribbon-star', '专属标识', '昵称旁显示金色认证标识和认证名称')
const shown = gain('megaphone', '优先推荐', '发布的内容有更多机会出现在首页')

/**
 * Choices are joined by line breaks into `setting`, so '新建' and '翻修' become two lines, and a
 * choice can't contain a line break itself. Without choices `setting` is an empty string. As they
 * follow `input_tips`, fields with choices have to pass a tip first, even an empty one.
 */
const field = (
  key: string,
  name: string,
  form_type: FieldKind,
  input_tips?: string,
  ...options: string[]
): FormField => ({ field: key, name, form_type, input_tips, setting: options.join('\n') })

const profile = { key: 'rztj1', desc: '完善个人资料' }
const phone = { key: 'rztj2', desc: '绑定手机号' }

/** What the site certifies. */
export const certifications = (): Certifiable[] => [
  {
    id: 1,
    name: '持证工匠',
    desc: '泥瓦、木作、水电、暖通……凭手艺说话',
    image_150: '/api/pictures/construction-4-150x150.svg',
    conditions: [profile, phone, { key: 'rztj4', desc: '粉丝数达到 ', value: 50 }],
    privileges: [badge, shown, gain('chat', '直接咨询', '想盖房的邻居可以从帖子里找你询价')],
    fields: [
      field('rztx', '认证名称', 'text', '如：老瓦匠'),
      field('mail', '电子邮箱', 'email', '接收审核结果'),
      field('tel', '联系电话', 'mobile'),
      field('years', '从业年数', 'number', '整数'),
      field('wage', '日工价（元）', 'floatnumber', '最多两位小数'),
      field('about', '手艺介绍', 'textarea', '做过哪些房子，最拿手的是什么'),
      field('trade', '工种', 'select', '', '泥瓦工', '木工', '水电工', '暖通工', '油漆工', '钢筋工'),
      field('jobs', '可以承接', 'checkbox', '', '新建', '翻修', '庭院', '应急维修'),
      field('region', '所在地区', 'address'),
      field('visit', '方便回访的时间', 'datetime'),
      field('issued', '发证日期', 'date'),
      field('paper', '证书照片', 'file', '四角完整、字迹清晰'),
    ],
  },
  {
    id: 2,
    name: '村居设计师',
    desc: '画过并且盖成过农村自建房',
    image_150: '/api/pictures/plan-6-150x150.svg',
    conditions: [
      profile,
      { key: 'rztj7', desc: '绑定邮箱' },
      { key: 'rztj4', desc: '粉丝数达到 ', value: 500 },
    ],
    privileges: [badge, gain('cart', '图纸上架', '可以申请在图纸库出售自己的图纸')],
    fields: [
      field('rztx', '认证名称', 'text', '如：村居设计师'),
      field('works', '代表作品', 'textarea', '地点、面积和完工年份'),
      field('drawing', '一张图纸', 'file'),
    ],
  },
  {
    id: 3,
    name: '民宿主理人',
    desc: '正在经营自己的乡村民宿',
    image_150: '/api/pictures/courtyard-9-150x150.svg',
    conditions: [],
    privileges: [],
    fields: [],
  },
]

/**
 * `desc` is HTML and may contain pictures, while `title` is plain text.
 */
export const certificationQuestions: CertificationQuestion[] = [
  {
    id: 1,
    title: '认证需要多久？',
    desc: '<p>资料齐全时，一般三个工作日内完成审核，结果会通过系统通知告诉你。</p>',
  },
  {
    id: 2,
    title: '被驳回了怎么办？',
    desc: '<p>通知里会写明原因。按原因补充资料后，在认证详情里点“重新申请”即可，不限次数。</p><p>最常见的原因是证书照片反光，可以这样拍：</p><img src="/api/pictures/materials-3-900x600.svg">',
  },
  {
    id: 3,
    title: '没有证书，只有三十年手艺，可以认证吗？',
    desc: '<p>可以。把做过的房子拍下来，再请两位东家在帖子里留言证明，工作人员会电话回访。</p>',
  },
]
