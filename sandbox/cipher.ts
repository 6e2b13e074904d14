import { loadEnv } from 'vite'
import { aesCipher } from '../src/util/aes'

const { VITE_AES_KEY, VITE_AES_IV } = loadEnv('development', process.cwd())
const cipher = aesCipher(VITE_AES_KEY, VITE_AES_IV)

export const { encrypt } = cipher

/** Reads what the app enciphered, also when it came URI-encoded. */
export const decrypt = (text: string) => cipher.decrypt(text.includes('%') ? decodeURIComponent(text) : text)
