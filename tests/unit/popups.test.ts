import { onBackPress } from '@dcloudio/uni-app'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { postEntries } from '@/components/community/drel-popup-share/entries'
import { firstOptions, nextOptions } from '@/components/common/drel-confirm/options'
import { useOpening } from '@/components/common/drel-uni-popup/opening'
import { useShareChoices } from '@/components/common/mix-share/choices'
import { MaskState, useMaskState, usePopClass } from '@/composables/sheet-state'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { useRunStore } from '@/store/run'
import type { Post } from '@/types/post'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
let scope: ReturnType<typeof effectScope>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
  scope = effectScope()
  vi.useFakeTimers()
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})
const later = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const inComponent = <T>(setup: () => T) => scope.run(setup) as T

it.each<[string, (popup: ReturnType<typeof useOpening>) => unknown, string[], boolean]>([
  ['opens', (popup) => popup.open(), ['change true', 'hideVideo'], true],
  [
    'opens and closes',
    async (popup) => {
      void popup.open()
      await later(400)
      void popup.close()
    },
    ['change true', 'hideVideo', 'showVideo', 'change false'],
    false,
  ],
  [
    'closes before it has opened',
    (popup) => {
      void popup.open()
      void popup.close()
    },
    ['showVideo', 'change false'],
    false,
  ],
  [
    'opens again while it closes',
    (popup) => {
      void popup.close()
      void popup.open()
    },
    ['showVideo', 'change false', 'change true', 'hideVideo'],
    true,
  ],
])('a popup that %s tells its host and the video screens in turn', async (_, act, told, shown) => {
  const change = (show: boolean) => phone.events.push(`change ${show}`)
  const popup = inComponent(() => useOpening({ out: false }, change))
  await act(popup)
  await later(400)
  expect(phone.events).toEqual(told)
  expect([popup.showPopup.value, popup.showTrans.value]).toEqual([shown, shown])
})

it('a question keeps the texts of the last one, not what its buttons did', () => {
  const last = nextOptions(firstOptions, { title: '内容违规', confirmFn: () => undefined })
  const next = nextOptions(last, { confirmText: '好的' })
  expect(next).toMatchObject({ title: '内容违规', confirmText: '好的' })
  expect(next.confirmFn).toBeUndefined()
})

it('a share sheet opens once for two taps, and closes at once for a quick choice', async () => {
  const { maskState, toggleMask } = inComponent(useMaskState)
  toggleMask('show')
  await later(100)
  toggleMask('show')
  expect(maskState.value).toBe(MaskState.shown)
  toggleMask()
  await later(300)
  expect(maskState.value).toBe(MaskState.hidden)
})

it('a panel that is shown again while it leaves stays', async () => {
  const { popClass, toggle, hide, show } = inComponent(() => usePopClass())
  toggle()
  hide()
  toggle()
  expect(popClass.value).toBe('hide')
  show()
  await later(300)
  expect(popClass.value).toBe('show')
})

describe('the actions on a post', () => {
  const post = { id: 1, type: 1, author_uid: '12', nameless_id: 0, is_del_thread: 1 }
  it.each<[string, object, number, string]>([
    ['of another member', { is_del_thread: 0 }, 7, 'collect report'],
    ['that the viewer may delete', {}, 7, 'collect delete report'],
    ['that grants deleting by a text', { is_del_thread: '1' }, 7, 'collect report'],
    ['with a questionnaire', { type: 11, is_del_thread: 0 }, 7, 'collect'],
    ['of their own', {}, 12, 'collect edit'],
    ['of their own, written on the web site', { from: 'PC' }, 12, 'collect'],
    ['of their own, with a video', { type: 6 }, 12, 'collect'],
    ['by somebody anonymous', { nameless_id: 3, is_del_thread: 0 }, 7, 'collect'],
  ])('%s', (_, more, uid, names) => {
    const entries = postEntries({ ...post, ...more } as Post, { uid })
    expect(entries.map(({ name }) => name).join(' ')).toBe(names)
  })
})

describe('the share sheet of a user', () => {
  const open = async (props = {}) => {
    useInitStore().setInitConfig({ open_list: ['drapi_report'] })
    Object.assign(useStore(), { hasLogin: true, userInfo: { uid: 1 } })
    useRunStore().launched = true
    const sheet = inComponent(() => useShareChoices({ uid: 7, name: 'Li', ...props }, () => undefined))
    await later(0)
    return { ...sheet, words: () => sheet.aboutUser.value.map(({ text }) => text).join(' ') }
  }
  const blacklist = (...uids: number[]) => {
    phone.answer = { code: 200, msg: 'ok', data: uids.map((uid) => ({ uid })) }
  }

  it.each<[string, { uid?: string; showBlack?: number }, string]>([
    ['offers to block and to report', {}, '拉黑 举报'],
    ['lets nobody block where the host forbids it', { showBlack: 1 }, '举报'],
    ['has nothing to offer about the viewer', { uid: '1' }, ''],
    ['only shares where there is no user', { uid: '' }, ''],
  ])('%s', async (_, props, words) => {
    blacklist(3)
    expect((await open(props)).words()).toBe(words)
    expect(phone.sent).toHaveLength(props.uid === '' ? 0 : 1)
  })

  it('blocks and unblocks', async () => {
    blacklist(3)
    const { toggleBlock, words } = await open()
    toggleBlock()
    await later(0)
    expect(words()).toBe('解除拉黑 举报')
    blacklist(3, 7)
    toggleBlock()
    await later(0)
    expect(words()).toBe('拉黑 举报')
    expect(phone.modals.map(({ confirmText }) => confirmText)).toEqual(['拉黑', '解除拉黑'])
  })

  it('lets nobody in again who was to be blocked, although the blacklist had not arrived', async () => {
    phone.status = 0
    const { toggleBlock } = await open()
    phone.status = 200
    blacklist(7)
    phone.sent.length = 0
    toggleBlock()
    await later(0)
    expect(phone.modals).toMatchObject([{ title: '将" Li "拉黑' }])
    expect(phone.sent.map(({ url }) => url.split('/').pop())).toEqual(['Blacklist'])
  })
})

describe('the phone’s back key', () => {
  /** As the framework does: it asks all hooks of the screen in front, and stays if one of them says so. */
  async function press(from = 'backbutton') {
    const hooks = vi.mocked(onBackPress).mock.calls.map(([hook]) => hook)
    const stays = hooks.map((hook) => hook({ from } as never)).includes(true)
    await later(0)
    return stays
  }
  beforeEach(() => vi.mocked(onBackPress).mockClear())

  it('closes what lies on top, one after the other, and then the screen', async () => {
    const [menu, sheet] = inComponent(() => [usePopClass(), usePopClass()])
    sheet.show()
    menu.show()
    const open = () => [sheet, menu].map(({ popClass }) => popClass.value === 'show')
    expect([await press(), open()]).toEqual([true, [true, false]])
    expect([await press('navigateBack'), open()]).toEqual([false, [true, false]])
    expect([await press(), open()]).toEqual([true, [false, false]])
    expect(await press()).toBe(false)
  })

  it('isn’t held up by what the screen has dropped', async () => {
    inComponent(() => usePopClass()).show()
    scope.stop()
    expect(await press()).toBe(false)
  })
})
