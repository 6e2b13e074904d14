import type { CertificationCategory } from '../../src/types/certification'
import { flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { certificationQuestions, certifications, type Certifiable } from '../content/certifications'
import type { Member } from '../content/members'

const categories = certifications()
const find = (id: number) => categories.find((one) => one.id === id)

/** Who meets a condition. */
const met: Record<string, (member: Member, value: number) => unknown> = {
  rztj1: ({ user }) => user.signature,
  rztj2: ({ phone }) => phone,
  rztj4: ({ user }, value) => Number(user.fans) >= value,
  rztj7: ({ email }) => email,
}
const meets = (member: Member, { conditions }: Certifiable) =>
  conditions.every(({ key, value = 0 }) => met[key](member, value))

const outline = ({ id, name, desc, image_150 }: Certifiable, viewer?: Member): CertificationCategory => ({
  id,
  name,
  desc,
  image_150,
  status: viewer?.certified?.[id],
})

const pages = (ask: Ask) => ask.number('page_num', 20)
const gone = () => refuse('该认证类型已下架')
const say = (msg: string) => new Reply({ code: 400, msg })

/** What members can be certified as, and how they apply. */
export const certification: Answers = {
  'commonapi/certification/is_certification': () => ({ is_certification: '1' }),
  'commonapi/certification/cate_list': (ask) =>
    pageOf(categories, ask, pages(ask)).map((one) => outline(one, ask.viewer)),
  'commonapi/certification/cate': signedIn(({ viewer, number }) => {
    const category = find(number('id'))
    if (!category) return gone()
    return {
      ...outline(category, viewer),
      satisfy_status: flag(meets(viewer, category)),
      cateconditions: category.conditions.map(({ key, desc, value = 0 }, id) => ({
        id,
        condition: { name: key, desc, satisfy: { status: flag(met[key](viewer, value)) } },
        condition_value: value,
      })),
      cateprivileges: category.privileges.map((privilege, id) => ({ id, privilege })),
    }
  }),
  'commonapi/certification/cate_datum_list': ({ number }) => find(number('cate_id'))?.fields ?? gone(),
  'commonapi/certification/entity_post': signedIn(({ viewer, number, text }) => {
    const category = find(number('cate_id'))
    if (!category) return say('该认证类型已下架')
    const status = viewer.certified?.[category.id]
    if (status === 0 || status === 1) return say('您已提交过申请')
    if (!meets(viewer, category)) return say('您还没有满足所有申请条件')
    const gap = category.fields.find(({ field }) => !text(field))
    if (gap) return say(`请填写${gap.name}`)
    viewer.certified = { ...viewer.certified, [category.id]: 0 }
    return { desc: '工作人员会在三个工作日内完成审核，结果会通过系统通知告诉您。' }
  }),

  'commonapi/certification/faq_list': (ask) =>
    pageOf(certificationQuestions, ask, pages(ask)).map(({ id, title }) => ({ id, title })),
  'commonapi/certification/faq': ({ number }) =>
    certificationQuestions.find(({ id }) => id === number('id')) ?? refuse('该问题已下架'),
}
