import http from './interface'

/** The amounts offered for tipping a post. */
export const getTipAmounts = () => http.get<{ num: number | string }[]>('/drapi/user/getRewardPrice')
