import type { User } from './user'

/** What the invitation page tells the user. */
export interface InvitationSummary {
  /** users invited, and points earned by it */
  count?: number
  score?: number | string
  /** the rules, as HTML */
  invite_reward?: string
}

export interface InvitedUser extends Pick<User, 'uid' | 'avatar' | 'nickname'> {
  create_time: string
}

/** A reward for an invitation; without a `reward_type` the entry is none. */
export interface InvitationReward {
  reward_type: string
  /** the text to show */
  template: string
}
