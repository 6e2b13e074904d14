import { ref } from 'vue'
import type { PublishingRights } from '@/types/composer'
import { payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getUserComSitePower } from '@/util/http/publishing'
import type { Kind } from '@/util/composer-kinds'

/** What the user may do with a kind of content, once the back-end was asked. */
export function useGranted({ t_type, voice, tools }: Pick<Kind, 't_type' | 'voice' | 'tools'>) {
  const rights = ref<PublishingRights>({})
  const maySpeak = ref(false)

  async function askRights() {
    if (!t_type) return
    const rightsTo = async (type: NonNullable<Kind['t_type']>) =>
      payload(await getUserComSitePower({ t_type: type }))
    const own = rightsTo(t_type).then((granted) => (rights.value = granted))
    // Who may speak is told with the rights to write posts, whatever is written.
    const posts = tools === 'all' && voice && (t_type === 1 ? own : rightsTo(1))
    await Promise.all([
      own,
      posts && posts.then((granted) => (maySpeak.value = isOn(granted.set_send_voice))),
    ])
  }
  return { rights, maySpeak, askRights }
}
