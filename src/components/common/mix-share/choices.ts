import { computed, watch } from 'vue'
import type { ShareChoice } from '@/components/common/share-panel/share-entry'
import { useBlock } from '@/composables/block'
import { getStaticFilePath } from '@/composables/pictures'
import { ShareType } from '@/composables/share'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import { useRunStore } from '@/store/run'
import type { Id } from '@/types/common'

const red = 'rgba(172,62,49,1)'
const sharePicture = (name: string) => getStaticFilePath(`mix-mall/${name}.png`)

/** A choice, and the picture that stands for it where only pictures do. */
type Choice = ShareChoice & { picture?: string }

const choices = (blocked: boolean): Choice[] => [
  { type: ShareType.chat, text: '微信好友', icon: sharePicture('weixin-share'), picture: 'share_wechat' },
  { type: ShareType.moments, text: '朋友圈', icon: sharePicture('weixin-friend'), picture: 'share_moment' },
  {
    type: ShareType.link,
    text: '复制链接',
    newIcon: 'fluent--link-square-24-filled',
    picture: 'copy-link',
  },
  {
    type: ShareType.block,
    newIcon: 'fluent--person-prohibited-24-filled',
    ...(blocked
      ? { text: '解除拉黑', iconColor: red, textColor: red, picture: 'delblacklist' }
      : { text: '拉黑', picture: 'addblacklist' }),
  },
  { type: ShareType.report, text: '举报', newIcon: 'fluent--warning-24-filled', picture: 'report' },
]

export const poster: Choice = {
  type: ShareType.poster,
  text: '生成海报',
  newIcon: 'fluent--image-split-24-filled',
  turned: true,
}

export interface ShareProps {
  /** whom blocking and reporting concern; without one there is only sharing */
  uid?: Id
  /** that user's nickname */
  name?: string
  /** what is shown belongs to the signed-in user */
  isSelf?: boolean
  /** not zero: the user can't be blocked here */
  showBlack?: number
  // No screen needs these so far.
  /** any of these leaves only sharing */
  quality?: boolean
  page?: string
  noBlackList?: string
  /** called before a question about blocking is asked */
  hide?: (none: '') => void
}

/** What a share sheet offers about its content and about a user, whom it blocks and unblocks itself. */
export function useShareChoices(props: ShareProps, close: () => void) {
  const store = useStore()
  const { blocked, lookUp, toggle } = useBlock(() => props)
  const canReport = computed(() => useInitStore().getHaveEmpower('drapi_report'))

  const run = useRunStore()
  watch(
    () => run.launched && props.uid,
    (uid) => {
      blocked.value = undefined
      if (uid && store.hasLogin) lookUp().catch(() => undefined)
    },
    { immediate: true },
  )

  const offered = computed(() =>
    choices(!!blocked.value).filter(
      ({ type }) =>
        (type !== ShareType.report || (canReport.value && !props.isSelf)) &&
        (type !== ShareType.block || props.isSelf || !props.showBlack),
    ),
  )
  const sharing = computed(() => offered.value.slice(0, 3))
  const aboutUser = computed(() => {
    const isOther = !!Number(props.uid) && String(props.uid) !== String(store.userInfo.uid)
    return isOther && !props.quality && !props.page && !props.noBlackList ? offered.value.slice(3) : []
  })

  function toggleBlock() {
    props.hide?.('')
    close()
    void toggle()
  }

  return { sharing, aboutUser, toggleBlock }
}
