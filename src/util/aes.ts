import { cbc } from '@noble/ciphers/aes'
import { base64 } from '@scure/base'
import { toBytes, toText } from './utf8'

/** AES-CBC with PKCS7 padding and Base64 text, under a key that app and back-end share. */
export function aesCipher(key: string, iv: string) {
  const cipher = () => cbc(toBytes(key), toBytes(iv))
  return {
    encrypt: (text: string) => base64.encode(cipher().encrypt(toBytes(text))),
    /** Empty for a text that `encrypt` didn't make. */
    decrypt(text: string) {
      try {
        return toText(cipher().decrypt(base64.decode(text)))
      } catch {
        return ''
      }
    },
  }
}
