import { aesIv, aesKey } from '@/appConstants'
import { aesCipher } from './aes'

/** Hides phone numbers, addresses, passwords and order parameters on their way. */
export const { encrypt, decrypt } = aesCipher(aesKey, aesIv)
