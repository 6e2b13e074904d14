import { forget, read, write, type Stored } from './storage'

// What a screen leaves for the next one, or for the one below: a record of `Stored` that is there once.

export const pass = write

export function take<Key extends keyof Stored>(key: Key) {
  const record = read(key)
  forget(key)
  return record
}
