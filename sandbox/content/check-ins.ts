export interface CheckInRecord {
  /** when it was today, as "05:12"; empty until then */
  today: string
  /** days in a row, and in all */
  continuous: number
  accumulate: number
}

/** By uid. Some get up early. */
const records: Record<number, [today: string, continuous: number, accumulate: number]> = {
  1012: ['04:48', 812, 1206],
  1001: ['05:06', 365, 1043],
  1008: ['05:31', 96, 688],
  1011: ['05:47', 41, 402],
  1007: ['06:02', 120, 957],
  1006: ['06:15', 18, 731],
  1009: ['06:40', 7, 214],
  1017: ['07:08', 33, 309],
  1004: ['07:26', 204, 866],
  1013: ['08:11', 3, 58],
  1005: ['', 0, 540],
  1015: ['', 12, 177],
}

export const checkIns = () =>
  new Map(
    Object.entries(records).map(([uid, [today, continuous, accumulate]]): [number, CheckInRecord] => [
      Number(uid),
      { today, continuous, accumulate },
    ]),
  )
