import { pageOf, refuse, type Answers } from '../answer'
import { agreements, questions } from '../content/texts'

/** Texts that the site's operator writes. */
export const texts: Answers = {
  'commonapi/system/get_agreement': () =>
    agreements.filter(({ id }) => id <= 2).map(({ id, name }) => ({ id, name })),
  'commonapi/system/get_agreement_one': ({ number }) =>
    agreements.find(({ id }) => id === number('id')) ?? refuse('协议不存在'),
  'payapi/index/get_payment_agreement': ({ number }) =>
    agreements.find(({ id }) => id === (number('id') === 2 ? 17 : 15)),
  'drapi/membership/get_membership_agreement': () => agreements.find(({ id }) => id === 16),
  'drapi/common/one_agreement_data': ({ number }) =>
    agreements.find(({ id }) => id === number('id')) ?? refuse('协议不存在'),

  'drapi/user/faq_list': (ask) => pageOf(questions, ask).map(({ id, title }) => ({ id, title })),
  'drapi/user/faq': ({ number }) => questions.find(({ id }) => id === number('id')) ?? refuse('该问题已下架'),
}
