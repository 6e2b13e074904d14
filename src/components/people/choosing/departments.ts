import { computed, ref } from 'vue'
import { usePagedList } from '@/composables/paged-list'
import { getAtList } from '@/store/names'
import { onLaunched } from '@/store/run'
import type { ChosenDepartment } from '@/types/composer'
import type { User } from '@/types/user'
import { payload } from '@/util/envelope'
import { get_user_department } from '@/util/http/profile'
import { sentRows } from '@/util/transport'

type Listed = User & { newName?: string }

const root = { id: 0, name: '全部' }
const rows = 15

/** The organisation's tree: the departments and people below the one that is open, or those that a search found. */
export function useDepartments(options: { startsInside: () => boolean }) {
  const trail = ref<ChosenDepartment[]>([root])
  const departments = ref<ChosenDepartment[]>([])
  /** who may not see the whole tree begins in its first department, which the trail doesn't name */
  const inside = ref<ChosenDepartment>()
  const word = ref('')
  const searched = ref('')
  const here = computed(() => inside.value ?? trail.value[trail.value.length - 1])

  async function ask(id: ChosenDepartment['id'], page: number) {
    const answer = await get_user_department({ id, page, row: rows })
    const { department = [], user = [] } = payload(answer)
    return { department: department.filter((one) => String(one.id) !== String(id)), user }
  }

  let sent = 0
  const members = usePagedList<Listed>(
    async (page) => {
      await onLaunched()
      if (searched.value) {
        const answer = await get_user_department({ id: 0, keyword: searched.value, page: 1, row: 10 })
        const found = payload(answer)
        departments.value = found.department ?? []
        return getAtList(found.user ?? [])
      }
      let found = await ask(here.value.id, page)
      const [first] = found.department
      if (page === 1 && here.value.id === root.id && first && options.startsInside()) {
        found = await ask(first.id, 1)
        inside.value = first
      }
      departments.value = found.department
      sent = sentRows(found.user)
      return getAtList(found.user)
    },
    { isLast: () => !!searched.value || sent < rows },
  )

  function startOver() {
    departments.value = []
    return members.startOver()
  }
  function go(steps: ChosenDepartment[]) {
    trail.value = steps
    word.value = searched.value = ''
    inside.value = undefined
    return startOver()
  }

  return {
    /** what stands in the search */
    word,
    trail,
    departments,
    members,
    open: (department: ChosenDepartment) => go([...trail.value, department]),
    back: (place: number) => go(trail.value.slice(0, place + 1)),
    search(text: string) {
      searched.value = text.trim()
      return startOver()
    },
  }
}
