import { onShow } from '@dcloudio/uni-app'
import { isAccepted } from '@/composables/own-card'
import { useFirstLoad } from '@/composables/first-load'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import { payload } from '@/util/envelope'
import { getUserOtherInfo, updateOtherUserInfo } from '@/util/http/organisations'

/** Where the user works and went to school. What a chooser leaves in the store is saved when its screen closes. */
export function useOrganisations() {
  const store = useStore()

  const saved = useFirstLoad(async () => {
    await onLaunched()
    const { company = {}, school = {} } = payload(await getUserOtherInfo(store.userInfo.uid ?? ''))
    return { company, school }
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
    (store.unitAdd.list.name !== saved.value.company.name ||
      store.schoolAdd.list.name !== saved.value.school.name)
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
