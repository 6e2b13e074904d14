import { isAccepted } from '@/composables/own-card'
import { useStore } from '@/store'
import { askTogether, onItsWay } from '@/store/run'
import type { School, WorkUnit } from '@/types/profile'
import { payload } from '@/util/envelope'
import { getUserOtherInfo, updateOtherUserInfo } from '@/util/http/organisations'

export type Organisation = Partial<WorkUnit & School>
type Organisations = Record<'company' | 'school', Organisation>

/** Where the user works and went to school. */
export async function savedOrganisations(): Promise<Organisations> {
  const { company = {}, school = {} } = payload(await getUserOtherInfo(useStore().userInfo.uid ?? ''))
  return { company, school }
}

const saving = 'own organisations'

/** Tells whether the back-end took a change. It stores both at once: another change waits for the first. */
export async function saveOrganisations(change: Partial<Organisations>) {
  await onItsWay(saving)?.catch(() => undefined)
  return askTogether(saving, async () => {
    const { company, school } = { ...(await savedOrganisations()), ...change }
    const { name = '', credit_no = '' } = company
    return isAccepted(updateOtherUserInfo(name, credit_no, school.name ?? '', school.schoolUser ?? false))
  })
}
