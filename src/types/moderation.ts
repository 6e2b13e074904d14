export interface BanReason {
  id: number
  name: string
  sort: number
  status: number
}

export interface BanTime {
  id: number
  num: number
  /** 1 for hours, else days */
  time_type: number
}
