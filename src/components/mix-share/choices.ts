import { computed, ref, watch } from 'vue'
import type { ShareChoice } from '@/components/share-panel/share-entry'
import { getStaticFilePath } from '@/composables/pictures'
import { ShareType } from '@/composables/share'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { onLaunched, useRunStore } from '@/store/run'
import type { Id } from '@/types/common'
import { isRefused } from '@/util/envelope'
import { blackList, getBlackList } from '@/util/http/profile'
import { msg } from '@/util/toast'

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

const question = (blocked: boolean, name = '') =>
  blocked
    ? { title: `将" ${name} "解除拉黑`, confirmText: '解除拉黑' }
    : {
        title: `将" ${name} "拉黑`,
        content: '对方将无法关注、评论或收藏你发布的帖子，无法向你发私信等。对方不会收到被拉黑的通知。',
        confirmText: '拉黑',
        confirmColor: '#ff0000',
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
  /** unknown until the back-end has told */
  const blocked = ref<boolean>()
  const canReport = ref(false)

  async function lookUp() {
    const { data: answer } = await getBlackList()
    if (isRefused(answer)) return
    const users = Array.isArray(answer.data) ? answer.data : []
    blocked.value = users.some(({ uid }) => Number(uid) === Number(props.uid))
  }

  void onLaunched().then(() => (canReport.value = useInitStore().getHaveEmpower('drapi_report')))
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

  async function askAndToggle() {
    // The back-end only toggles: who doesn't know the state could get the opposite.
    if (blocked.value === undefined) await lookUp()
    if (blocked.value === undefined) return

    const { confirm } = await uni.showModal(question(blocked.value, props.name))
    if (!confirm || Number((await blackList({ uid: props.uid ?? '' })).data.code) !== 200) return
    blocked.value = !blocked.value
    msg(blocked.value ? '已拉黑，可在【设置-隐私】中查看' : '已移出黑名单', 2000)
  }

  function toggleBlock() {
    props.hide?.('')
    close()
    askAndToggle().catch(() => msg('网络繁忙，请稍候重试'))
  }

  return { sharing, aboutUser, toggleBlock }
}
