import { computed, onMounted } from 'vue'
import { useStore } from '@/store'
import { useRunStore } from '@/store/run'
import { blank } from '@/store/state'
import type { ForumChoice, Waiting } from '@/types/composer'
import { openInPlace } from '@/util/navigation'
import { given } from '@/util/transport'

/**
 * What is being written in the composer below. After a sign-in a screen that has a part in it opens alone: it gives way
 * to that composer, or to `another` where none is known.
 */
export function useInHand(another = ''): Waiting | undefined {
  const run = useRunStore()
  const [inHand] = run.composing.slice(-1)
  const composer = run.composer || another
  if (!inHand && composer) onMounted(() => void openInPlace(composer))
  return inHand
}

/** The forum of what is being written, or of what will be, where the choice comes before the composer. */
export function useForumChoice(comesFirst = false) {
  const store = useStore()
  const inHand = comesFirst ? undefined : useInHand()
  return {
    forum: computed(() => (inHand ? inHand.written.forum : store.selectedForum)),
    /** without a choice there is no forum any more */
    choose(choice: Partial<ForumChoice> = {}) {
      if (inHand) inHand.written.forum = { ...blank.forum(), ...given(choice) }
      else store.updateSelectedForum(choice)
    },
  }
}
