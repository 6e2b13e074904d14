import { signedIn, type Answers } from '../answer'
import { audit } from '../community/audit'
import { companies, schools } from '../content/organisations'

const rows = 20

/** What members tell of themselves. */
export const ownCard: Answers = {
  'drapi/user/editcard': signedIn((ask) => {
    const { world, viewer, text } = ask
    const objection = audit(ask, text('signature'))
    if (objection) return objection
    viewer.user.signature = text('signature')
    viewer.pictures = text('picture')
      .split(',')
      .flatMap((id) => {
        const known = viewer.pictures.find((picture) => String(picture.id) === id)
        const added = world.uploads[Number(id) - 1] && { id: Number(id), path: `/api/public/uploads/${id}` }
        return known ?? added ?? []
      })
    return '保存成功'
  }),
  'drapi/user/updateotheruserinfo': signedIn(({ viewer, text }) => {
    const [company, school] = [text('company'), text('school')]
    viewer.company = company ? { name: company, credit_no: text('companyNo') } : undefined
    viewer.school = school ? { name: school, schoolUser: text('schoolUser') === 'true' } : undefined
    return '保存成功'
  }),
  'drapi/user/getcompanylist': ({ text, number }) => {
    const found = companies.filter(({ name }) => name.includes(text('keyword')))
    const end = number('alreadyNum') + rows
    return { list: found.slice(end - rows, end), more: found.length > end }
  },
  'drapi/user/getschoollist': ({ text }) => ({
    list: schools.filter(({ name }) => name.includes(text('keyword'))),
  }),
}
