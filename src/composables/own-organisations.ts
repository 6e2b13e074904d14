import { onShow } from '@dcloudio/uni-app'
import { isAccepted } from '@/composables/own-card'
import { useFirstLoad } from '@/composables/first-load'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { School, WorkUnit } from '@/types/profile'
import { payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getUserOtherInfo, updateOtherUserInfo } from '@/util/http/organisations'

export type Organisation = Partial<WorkUnit & School>

/** What the back-end has of the user's own. */
export async function savedOrganisations() {
  const { company = {}, school = {} } = payload(await getUserOtherInfo(useStore().userInfo.uid ?? ''))
  return { company, school }
}

/** A name that the user has typed isn't yet the registered place of that name. */
const isSame = (one: Organisation, other: Organisation) =>
  (one.name ?? '') === (other.name ?? '') &&
  String(one.credit_no ?? '') === String(other.credit_no ?? '') &&
  isOn(one.schoolUser) === isOn(other.schoolUser)

/** Where the user works and went to school. What a chooser leaves in the store is saved when its screen closes. */
export function useOrganisations() {
  const store = useStore()

  const saved = useFirstLoad(async () => {
    await onLaunched()
    return savedOrganisations()
  })
  function showSaved() {
    store.updateUnit({ list: saved.value?.company })
    store.updateSchool({ list: saved.value?.school })
  }
  async function load() {
    await saved.run()
    showSaved()
  }

  async function save() {
    const [company, school] = [store.unitAdd.list, store.schoolAdd.list]
    let holds = false
    try {
      const { name = '', credit_no = '' } = company
      holds = await isAccepted(
        updateOtherUserInfo(name, credit_no, school.name ?? '', school.schoolUser ?? false),
      )
      if (holds) saved.value = { company, school }
    } finally {
      if (!holds) showSaved()
    }
  }
  const isOther = () =>
    !!saved.value &&
    !(isSame(store.unitAdd.list, saved.value.company) && isSame(store.schoolAdd.list, saved.value.school))
  const saving = useTask()
  onShow(
    () =>
      void saving.run(async () => {
        // The other one may be chosen while the first is still being saved.
        while (isOther()) await save()
      }),
  )

  return { saved, load }
}
