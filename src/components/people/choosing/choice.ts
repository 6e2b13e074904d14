import { onLoad } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { useInHand } from '@/composables/in-hand'
import { useOpener } from '@/composables/opener'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { Audience } from '@/types/composer'
import { isOn } from '@/util/flag'
import { getPrePage, historyBack, route, routerTo } from '@/util/navigation'

function listIn<T>(text?: string): T[] {
  try {
    const list: unknown = JSON.parse(text || '[]')
    return Array.isArray(list) ? list.filter((entry) => !!entry) : []
  } catch {
    return []
  }
}

/** On a screen that lets the user choose people: what was chosen before, and the way back with the new choice. */
export function usePeopleChoice() {
  const answerOpener = useOpener()
  // After a sign-in nobody waits for the choice but a composer that has closed.
  if (getPrePage(1)?.route === 'pages/index/index') useInHand()
  const choice = ref<Audience>({ users: [], departments: [] })
  onLoad((query = {}) => {
    choice.value = {
      users: listIn<Audience['users'][number]>(query.user).filter(({ uid }) => !!uid),
      departments: listIn<Audience['departments'][number]>(query.department).filter(({ id }) => !!id),
    }
  })

  function confirm() {
    answerOpener('chosen', choice.value)
    historyBack()
  }
  return { choice, confirm }
}

/** Members of the organisation choose in its departments, all others among the people they follow. */
export const choosesDepartments = () =>
  useInitStore().getHaveEmpower('company_weixin') && isOn(useStore().userInfo.is_show_dep)

/** Lets the user choose people, or people and departments, on a screen of its own. */
export const choosePeople = (
  screen: 'user-select' | 'area-select',
  { users, departments }: Audience,
  chosen: (choice: Audience) => void,
  query: Record<string, unknown> = {},
) =>
  routerTo({
    url: route(`/user/publish/${screen}`, {
      ...query,
      user: JSON.stringify(users),
      department: JSON.stringify(departments),
    }),
    events: { chosen },
  })
