import { cbc } from '@noble/ciphers/aes'
import { base64 } from '@scure/base'

// The app's engine has no TextEncoder: UTF-8 goes through the URI functions.
const toBytes = (text: string) =>
  Uint8Array.from(unescape(encodeURIComponent(text)), (character) => character.charCodeAt(0))
const toText = (bytes: Uint8Array) =>
  decodeURIComponent(escape(Array.from(bytes, (byte) => String.fromCharCode(byte)).join('')))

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
