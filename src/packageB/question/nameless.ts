import { useStore } from '@/store'
import type { Id } from '@/types/common'
import { readStored, writeStored } from '@/util/storage'

// Who has answered a questionnaire without a name changes the answers without one, too. The back-end doesn't tell
// whether somebody has, so the phone keeps it.

const sheetOf = (questionnaire: Id) => `${useStore().userInfo.uid}-${questionnaire}`
const all = () => readStored('namelessSheets') ?? []

export const wasNameless = (questionnaire: Id) => all().includes(sheetOf(questionnaire))

export function keepNameless(questionnaire: Id, isNameless: boolean) {
  const others = all().filter((sheet) => sheet !== sheetOf(questionnaire))
  writeStored('namelessSheets', isNameless ? [...others, sheetOf(questionnaire)] : others)
}
