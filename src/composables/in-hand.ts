import { computed, onMounted } from 'vue'
import { useStore } from '@/store'
import { inHand, useRunStore } from '@/store/run'
import { blank } from '@/store/state'
import type { ForumChoice, Waiting } from '@/types/composer'
import { openInPlace } from '@/util/navigation'
import { givenFields } from '@/util/transport'

/**
 * What is being written in the composer below. After a sign-in a screen that has a part in it opens alone: it gives way
 * to that composer, or to `another` where none is known.
 */
export function useInHand(another = ''): Waiting | undefined {
  const mine = inHand()
  const composer = useRunStore().composer || another
  if (!mine && composer) onMounted(() => void openInPlace(composer))
  return mine
}

/** The forum of what is being written, or of what will be, where the choice comes before the composer. */
export function useForumChoice(comesFirst = false) {
  const store = useStore()
  const mine = comesFirst ? undefined : useInHand()
  return {
    forum: computed(() => (mine ? mine.written.forum : store.selectedForum)),
    /** without a choice there is no forum any more */
    choose(choice: Partial<ForumChoice> = {}) {
      if (mine) mine.written.forum = { ...blank.forum(), ...givenFields(choice) }
      else store.updateSelectedForum(choice)
    },
  }
}
