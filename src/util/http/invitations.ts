import http from './interface'
import type { Inviter } from '@/types/account'
import type { RowPage } from '@/types/common'
import type { InvitationReward, InvitationSummary, InvitedUser } from '@/types/invitation'

/** Who owns an invitation code; a text when nobody does. */
export const getInviteCodeUser = (invite_code: string) =>
  http.post<Inviter | string>('/drapi/User/getInviteCodeUser', { invite_code })

/** What the user's invitations have brought, and the rules. */
export const inviteMessage = () => http.get<InvitationSummary>('/drapi/user/invite_message')

/** Whom the user has invited. */
export const inviteRecord = ({ page, row = 20 }: RowPage) =>
  http.post<{ count: number; data: InvitedUser[] }>('/drapi/user/get_invite_log', { page, row })

/** Rewards for invitations, for the notice that shows them. */
export const getInviteReward = ({ page, row }: RowPage) =>
  http.post<InvitationReward[]>('/drapi/common/invite_reward', { page, row })
