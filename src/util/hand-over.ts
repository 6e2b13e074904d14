import { forgetStored, readStored, writeStored, type Stored } from './storage'

// What a screen leaves for the next one, or for the one below: a record of `Stored` that is there once.

export const passRecord = writeStored

export function takeRecord<Key extends keyof Stored>(key: Key) {
  const record = readStored(key)
  forgetStored(key)
  return record
}
