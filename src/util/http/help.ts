import http from './interface'
import type { AgreementEntry } from '@/types/account'
import type { Id, RowPage } from '@/types/common'
import type { Agreement } from '@/types/payment'

// Texts that the site's operator writes.

/** The user agreement, then the privacy policy. */
export const getUserProtocol = () => http.get<AgreementEntry[]>('/commonapi/system/get_agreement')

/** The text of one of them, as HTML. */
export const getProtocolText = (id: Id) => http.post<Agreement>('/commonapi/system/get_agreement_one', { id })

/** Any other agreement. */
export const getOneAgreement = ({ id }: { id: Id }) =>
  http.post<Agreement>('/drapi/common/one_agreement_data', { id })

/** Rules as HTML: 1 levels, 3 points, 4 check-in. */
export const article = (kind: number) => http.get<string>(`/drapi/user/desc/type/${kind}`)

/** Help questions. */
export const faqList = ({ page, row }: RowPage) =>
  http.post<{ id: Id; title: string }[]>('drapi/user/faq_list', { page, row })

/** One of them with its answer, as HTML. */
export const faq = ({ id }: { id: Id }) =>
  http.post<{ title: string; desc: string }>('drapi/user/faq', { id })

/** The operating company and pictures of its licences. */
export const getCompany = () =>
  http.get<{ company_name: string; related_information: string[] }>('/commonapi/system/get_company')
