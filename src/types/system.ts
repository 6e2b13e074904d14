/** A cache that the server wants flushed when `update_time` changes. */
export interface CacheFlush {
  name: string
  update_time: number | string
}

/** A published version of the app. */
export interface VersionRecord {
  version: string
  /** release notes */
  remark: string
  /** the user may put the update off */
  upgrade_way: boolean | number
  /** 1 for iOS, 2 for Android */
  platform: 1 | 2
  ios_url: string
  url: string
}
