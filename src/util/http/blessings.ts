import http from './interface'
import type { Blessing, BlessingCard, ReceivedBlessing, Recipient } from '@/types/blessing'
import type { Id } from '@/types/common'

/** A blessing card. */
export const getBlessInfo = ({ logId }: { logId: Id }) =>
  http.post<BlessingCard>('drapi/bless/info', { logId })

/** What others wrote on a card. */
export const getBlessCollectLog = ({ logId, page, row }: { logId: Id; page: number; row: number }) =>
  http.post<{ list: ReceivedBlessing[]; total: number }>('drapi/bless/collect_log', { logId, page, row })

/** Writes on a card. */
export const getBlessCollect = ({ logId, cover, content }: Blessing & { logId: Id }) =>
  http.post('drapi/bless/collect', { logId, cover, content })

/** What the user wrote on a card before; empty when nothing. */
export const getBlessCollectInfo = ({ logId }: { logId: Id }) =>
  http.post<Partial<Blessing> | undefined>('drapi/bless/collect_info', { logId })

/** A stock wording for a kind of card and recipient; empty when there is none. */
export const getBlessWordRand = ({ blessId, to }: { blessId: Id; to: Recipient }) =>
  http.post<Partial<Pick<Blessing, 'content'>> | undefined>('drapi/bless/word_rand', { blessId, to })
