import { idsOf, uidsOf } from '@/components/people/choosing/audience'
import { storedPaths, storedPicture } from '@/components/common/upload-images/picture-list'
import { useInitStore } from '@/store/init'
import type { Composition, ForumChoice, PaidSettings, PostSettings, SentPost } from '@/types/composer'
import type { Id } from '@/types/common'
import { PostKind, type PaySet, type Picture, type Post } from '@/types/post'
import { listOf } from '@/util/envelope'
import { flagOf, isOn } from '@/util/flag'
import type { Kind } from '@/util/composer-kinds'
import { bountyFields, bountyOf, editedOf, type Offer } from './bounty'
import { paySetOf } from './paid'
import { questionnaireOf } from './questionnaire'

// What is being written, in plain meaning, and how it comes from the back-end and goes there.

/** What of the site's settings tells how a post is kept. */
interface Site {
  /** members know one another by departments */
  inOrganisation: boolean
  /** what prices count in, by `payType` */
  units: string[]
}

export function siteTerms(): Site {
  const { config, getHaveEmpower } = useInitStore()
  const { com_thread_pay_score_name = '', token_name = '' } = config
  return {
    inOrganisation: getHaveEmpower('company_weixin'),
    units: ['元', com_thread_pay_score_name, token_name],
  }
}

function settingsOf(post: Post, how: 'edit' | 'draft'): PostSettings {
  return {
    isNameless: flagOf(how === 'edit' ? post.nameless_id : post.is_anonymity),
    is_support_reply_nameless: flagOf(post.is_support_reply_nameless),
    isCloseComment: Number(post.is_close_comment ?? 1) === 0 ? 1 : 0,
    is_accept_reward: flagOf(post.reward_open),
    messagePush: flagOf(post.send_message),
    look_jurisdiction: Number(post.look_jurisdiction) || 0,
    seeUserList: listOf(post.see_user),
    seeDepartMentList: listOf(post.see_department),
  }
}

function paidOf(pay: PaySet | undefined, { units }: Site): PaidSettings {
  const { pay_type = '', pay_amount = '', content_rate } = pay ?? {}
  const payType = pay_type === '' ? '' : (Number(pay_type) as PaidSettings['payType'])
  return {
    unit: payType === '' ? '' : (units[payType] ?? ''),
    amount: pay_amount,
    contentPay: flagOf(pay?.content_pay),
    contentRate: Number(content_rate) || 0,
    filePay: flagOf(pay?.file_pay),
    picturePay: flagOf(pay?.picture_pay),
    payType,
  }
}

function mentionsOf(post: Post, { inOrganisation }: Site): Composition['mentions'] {
  if (inOrganisation)
    return {
      users: listOf(post.at_user).filter(({ uid }) => uid !== undefined && uid !== ''),
      departments: listOf(post.at_department).filter(({ id }) => !!id),
    }
  const everybody = listOf(post.at_user).filter(({ uid }) => Number(uid) === -1)
  const followed = listOf(post.at_attention_user)
  return { users: followed.length ? followed : everybody, departments: [] }
}

const forumOf = ({ forum, class_id, class_name, class_names }: Post): ForumChoice => ({
  fid: forum?.id ?? '',
  fname: forum?.name ?? '',
  tid: (forum?.id && class_id) || '',
  tname: (forum?.id && (class_name || class_names)) || '',
  anonymous: false,
})

/** A post that is edited, or a draft, as its composer shows it. */
export function compositionOf(post: Post, how: 'edit' | 'draft', site: Site): Composition {
  const forum = forumOf(post)
  if (Number(post.type) === PostKind.questionnaire) return { ...questionnaireOf(post, how), forum }
  const [topic] = listOf(post.topic)
  // Drafts also hold plain addresses.
  const pictures = listOf<Picture | string>(post.image).map((one) =>
    typeof one === 'string' ? one : one.image,
  )
  return {
    title: post.title ?? '',
    content: post.content ?? '',
    cover: { path: post.cover ?? '', mode: post.cover_mode ?? '' },
    pictures: pictures.map((path) => storedPicture({ path })),
    video: {
      id: post.video_id ?? '',
      url: post.video_url ?? '',
      cover: post.video_cover ?? '',
      time: post.video_time ? Number(post.video_time) : '',
    },
    voice:
      post.audio_url || isOn(post.audio_id)
        ? { id: post.audio_id ?? '', url: post.audio_url ?? '', seconds: Number(post.audio_time) || 0 }
        : undefined,
    files: listOf(post.file),
    topic: topic ? { id: post.oid || '0', name: topic } : undefined,
    mentions: mentionsOf(post, site),
    forum,
    goods: listOf(post.product_id).flatMap(([item]) => item ?? []),
    columns: listOf(post.column_id).flatMap(([item]) => item ?? []),
    bounty: bountyOf(post),
    settings: settingsOf(post, how),
    paid: paidOf(post.pay_set, site),
    ...(how === 'edit' ? { edits: editedOf(post) } : { draftId: post.id }),
  }
}

function mentioned({ mentions }: Composition, kind: Kind, inOrganisation: boolean): Partial<SentPost> {
  const { users, departments } = mentions
  if (!users.length && !departments.length) return {}
  if (inOrganisation) return { is_at: 1, at_user: uidsOf(users), at_department: idsOf(departments) }
  if (kind.pictures && uidsOf(users) === '-1') return { is_at: 1, at_user: -1 }
  return { is_attention_at: 1, at_attention_user: uidsOf(users) }
}

/** Where the text holds its pictures, if the site allows formats; a video's text never does. */
export const isRich = (kind: Kind, { edits }: Composition, hasFormats: boolean) =>
  !!kind.rich && hasFormats && edits?.type !== PostKind.video

interface Sending {
  inOrganisation: boolean
  /** name of the phone's system */
  from: string
  /** 1 keeps it as a draft; 2 publishes one */
  draft: Id
}

/** The request that publishes a composition, changes its post, or keeps it as a draft. */
export function postOf(written: Composition, kind: Kind, sending: Sending): SentPost & Offer {
  const { title, content, cover, pictures, video, voice, files, topic, settings, edits, draftId } = written
  const { forum, goods, columns, bounty } = written
  const { inOrganisation, from, draft } = sending
  const { seeUserList, seeDepartMentList, look_jurisdiction } = settings
  const see_user = uidsOf(seeUserList)
  const see_department = idsOf(seeDepartMentList)
  const isTyped = !!topic && !isOn(topic.id)
  const paths = storedPaths(pictures)
  // An empty text would leave a text its pictures; an empty list takes them from it.
  const hadPictures = !!edits || !!draftId
  return {
    fid: forum.fid,
    class_id: forum.tid,
    type: edits?.type ?? kind.post,
    title: kind.titleLimit ? title.trim() : undefined,
    content: kind.rich ? content : content.trim(),
    ...(kind.pictures && { is_weibo: 1, image: paths.length || hadPictures ? JSON.stringify(paths) : '' }),
    from,
    id: written.questionnaire?.id ?? edits?.id ?? 0,
    uid: edits?.author ?? '',
    product_id: idsOf(goods) || 0,
    column_id: idsOf(columns) || 0,
    ...((kind.video || edits?.type === PostKind.video) && {
      video_id: video.id,
      video_url: video.url,
      video_cover: video.cover,
      video_time: video.time,
    }),
    audio_id: voice?.id ?? '',
    audio_url: voice?.url ?? '',
    audio_time: Math.floor(voice?.seconds ?? 0),
    oid: isTyped ? '0' : (topic?.id ?? '0'),
    topic: isTyped ? topic.name : '',
    ...(kind.cover && { cover: cover.path, cover_mode: cover.mode }),
    ...mentioned(written, kind, inOrganisation),
    send_message: settings.messagePush,
    is_see: see_user || see_department || look_jurisdiction ? 1 : 0,
    see_user,
    see_department,
    send_user: see_user,
    send_department: see_department,
    draft,
    draft_id: draftId ?? 0,
    is_nameless: settings.isNameless,
    is_anonymity: settings.isNameless,
    look_jurisdiction,
    is_close_comment: settings.isCloseComment ? 0 : 1,
    is_support_reply_nameless: settings.is_support_reply_nameless,
    file_data: idsOf(files),
    ...paySetOf(written.paid),
    reward_open: settings.is_accept_reward,
    ...(kind.post === PostKind.question && bountyFields(bounty)),
  }
}

/** The named fields are as they are today, unless they were changed here. */
function todays<Fields extends object>(
  mine: Fields,
  began: Fields,
  now: Fields,
  ...names: (keyof Fields)[]
): Fields {
  const unchanged = names.filter((name) => mine[name] === began[name])
  return Object.assign({ ...mine }, ...unchanged.map((name) => ({ [name]: now[name] })))
}

/**
 * Since changes of a post began, moderators may have moved it or closed its comments: that stays as they left it, unless
 * its author has decided it anew.
 */
export function withModeration(written: Composition, began: Composition, now: Composition): Composition {
  const placeOf = ({ forum: { fid, tid } }: Composition) => `${fid}-${tid}`
  const [mine, before, today] = [written, began, now].map(({ questionnaire }) => questionnaire?.settings)
  return {
    ...written,
    forum: (placeOf(written) === placeOf(began) ? now : written).forum,
    settings: todays(
      written.settings,
      began.settings,
      now.settings,
      'isCloseComment',
      'is_support_reply_nameless',
    ),
    ...(mine &&
      before &&
      today && {
        questionnaire: {
          ...written.questionnaire,
          settings: todays(mine, before, today, 'allow_rely', 'allow_rely_anonymous'),
        },
      }),
  }
}

/** Whether there is anything that its writer would miss. The compiler asks this about each new field. */
export function hasContent(written: Composition) {
  const { mentions, settings, video } = written
  const fields: Record<keyof Composition, unknown> = {
    title: written.title,
    content: written.content,
    pictures: written.pictures.length,
    cover: written.cover.path,
    video: video.url || video.id,
    voice: written.voice,
    files: written.files.length,
    topic: written.topic,
    mentions: mentions.users.length + mentions.departments.length,
    settings: settings.messagePush || settings.seeUserList.length + settings.seeDepartMentList.length,
    forum: written.forum.fname,
    goods: written.goods.length,
    columns: written.columns.length,
    // Without any of the others these are nothing yet.
    bounty: false,
    paid: false,
    questionnaire: false,
    edits: false,
    draftId: false,
  }
  return Object.values(fields).some(Boolean)
}
