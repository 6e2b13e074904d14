// The app's engine has no TextEncoder: UTF-8 goes through the URI functions.

export const toBytes = (text: string) =>
  Uint8Array.from(unescape(encodeURIComponent(text)), (character) => character.charCodeAt(0))

export const toText = (bytes: Uint8Array) =>
  decodeURIComponent(escape(Array.from(bytes, (byte) => String.fromCharCode(byte)).join('')))
