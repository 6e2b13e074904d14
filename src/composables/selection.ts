import { computed, shallowRef, toValue, type MaybeRefOrGetter } from 'vue'
import type { Id } from '@/types/common'

/** A record of a list, or a member, who has no `id`. */
type Selectable = { id?: Id; uid?: Id }

const keyOf = ({ id, uid }: Selectable) => (id === undefined ? `uid ${uid}` : `id ${id}`)

/**
 * What the user has ticked. It goes by id, so that it outlives a reload or another search; of a list's `items`
 * only those count that are still there.
 */
export function useSelection<Item extends Selectable>(items?: MaybeRefOrGetter<Item[]>) {
  const ticked = shallowRef<Item[]>([])
  const present = computed(() => new Map((toValue(items) ?? ticked.value).map((item) => [keyOf(item), item])))
  const chosen = computed(() => ticked.value.flatMap((item) => present.value.get(keyOf(item)) ?? []))
  const keys = computed(() => new Set(chosen.value.map(keyOf)))
  const has = (item: Selectable) => keys.value.has(keyOf(item))

  return {
    /** in the order of choosing */
    get chosen() {
      return chosen.value
    },
    set chosen(next) {
      ticked.value = next
    },
    /** whether each of the `items` is chosen; setting it chooses all or none */
    get all() {
      return present.value.size > 0 && keys.value.size === present.value.size
    },
    set all(on) {
      ticked.value = on ? [...present.value.values()] : []
    },
    has,
    toggle(item: Item, on = !has(item)) {
      const others = ticked.value.filter((other) => keyOf(other) !== keyOf(item))
      ticked.value = on ? [...others, item] : others
    },
  }
}
