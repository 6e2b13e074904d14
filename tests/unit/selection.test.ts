import { ref } from 'vue'
import { expect, test } from 'vitest'
import { useSelection } from '@/composables/selection'

test('a choice keeps its order, outlives a reload, and forgets what is gone', () => {
  const requests = ref([{ id: 3 }, { id: 7 }, { id: 9 }])
  const choice = useSelection(requests)
  const ids = () => choice.chosen.map(({ id }) => id)

  choice.toggle({ id: 7 })
  choice.toggle({ id: 3 })
  expect(ids()).toEqual([7, 3])

  requests.value = [{ id: 3 }, { id: 9 }]
  expect(ids()).toEqual([3])
  expect(choice.all).toBe(false)
  choice.toggle({ id: 9 })
  expect(choice.all).toBe(true)

  requests.value = []
  expect([choice.all, ids()]).toEqual([false, []])
})

test('a department and a member with the same number are two, whatever list they come from', () => {
  const choice = useSelection<{ id?: number | string; uid?: number | string }>()
  choice.toggle({ id: 5 })
  expect([choice.has({ id: '5' }), choice.has({ uid: 5 })]).toEqual([true, false])
  choice.toggle({ uid: 5 })
  choice.toggle({ id: '5' })
  expect(choice.chosen).toEqual([{ uid: 5 }])
})
