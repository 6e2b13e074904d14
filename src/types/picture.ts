import type { Id } from './common'

/** How the back-end keeps a picture. */
export interface StoredPicture {
  path: string
  id?: Id
}

/** A picture that the user has added to a form or a text. */
export interface AddedPicture {
  /** where it lies on the phone; of one that was stored before, its address */
  filePath: string
  /** of its upload, in percent */
  progress: number
  /** once it is stored */
  src?: StoredPicture
}
