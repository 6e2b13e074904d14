import api from './../api'
import type { CertificationCategory, CertificationQuestion } from '@/types/certification'
import type { Id } from '@/types/common'
import type { FormField, FormValues } from '@/types/form'

const first = { page: 1, page_num: 20 }

/** What members can be certified as, and how far the user is with each. */
export const certificationCategories = () =>
  api.get<CertificationCategory[]>('/commonapi/Certification/cate_list', first)

/** One of them, with its conditions and privileges. */
export const certificationCategory = (id: Id) =>
  api.get<CertificationCategory>('/commonapi/Certification/cate', { id })

export const certificationQuestions = () =>
  api.get<CertificationQuestion[]>('/commonapi/Certification/faq_list', first)

/** One of them with its answer. */
export const certificationQuestion = (id: Id) =>
  api.get<CertificationQuestion>('/commonapi/Certification/faq', { id })

/** What an application must tell. */
export const certificationFields = (cate_id: Id) =>
  api.get<FormField[]>('/commonapi/Certification/cate_datum_list', { cate_id })

/** Applies; the answer says what happens next. When none comes, the caller says so. */
export const applyForCertification = (cate_id: Id, values: FormValues) =>
  api.post<{ desc: string }>('/commonapi/Certification/entity_post', { ...values, cate_id }, { msg: false })
