import { forgetStored, readStored, writeStored } from './storage'

/** What the user searched for, newest first. The searches of the community and of the mall share it. */
export function recentSearches(): string[] {
  try {
    const words: unknown = JSON.parse(readStored('OldKeys') ?? '[]')
    return Array.isArray(words) ? words : []
  } catch {
    return []
  }
}

/** Puts a word first. Beyond the limit it pushes out the oldest one, and no more: elsewhere more may be kept. */
export function rememberSearch(word: string, limit: number) {
  const words = [word, ...recentSearches().filter((known) => known !== word)]
  if (words.length > limit) words.pop()
  writeStored('OldKeys', JSON.stringify(words))
  return words
}

export const forgetSearches = () => forgetStored('OldKeys')
