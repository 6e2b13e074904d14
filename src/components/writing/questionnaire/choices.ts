import type { PublishingRights, QuestionnaireChoices } from '@/types/composer'
import type { Config } from '@/types/config'
import type { UserPower } from '@/types/user'
import { flagOf, isOn } from '@/util/flag'

/** Who can answer, by the number that the back-end knows it by. */
export const accessTo = (hasForum: boolean) => [
  { value: 0, name: '所有人' },
  ...(hasForum ? [{ value: 3, name: '版块成员' }] : []),
  { value: 4, name: '我的粉丝' },
  { value: 5, name: '仅自己' },
]

interface Row {
  label: string
  isOn: boolean
  disabled?: boolean
  /** what changes with it */
  turn: (on: boolean) => Partial<QuestionnaireChoices>
}

interface Situation {
  site: Config
  /** those to publish short posts */
  rights: PublishingRights
  /** those to make questionnaires */
  may: NonNullable<UserPower['questionnaire_power']>
  isEdited: boolean
}

/** What can be switched, by what the site has and the author may. */
export function switchesFor(choices: QuestionnaireChoices, { site, rights, may, isEdited }: Situation) {
  const allowsNameless = site.open_list.includes('nameless_name') && Number(site.nameless_open) !== 0
  const mayBeNameless = isOn(rights.nameless_comment) && Number(rights.nameless_comment_dominate) === 0
  const isOpen = isOn(choices.allow_rely)
  const first: [boolean, Row][] = [
    [
      allowsNameless && isOn(rights.nameless_send),
      {
        label: '匿名发布问卷',
        isOn: isOn(choices.anonymous),
        disabled: isEdited,
        turn: (on) => ({ anonymous: flagOf(on) }),
      },
    ],
  ]
  const more: [boolean, Row][] = [
    [
      isOn(may.result_edit),
      {
        label: '允许提交人编辑或删除提交结果',
        isOn: isOn(choices.is_edit_power),
        turn: (on) => ({ is_edit_power: flagOf(on) }),
      },
    ],
    [
      isOn(rights.close_comment),
      {
        label: '关闭评论',
        isOn: !isOpen,
        turn: (on) => (on ? { allow_rely: 0, allow_rely_anonymous: 0 } : { allow_rely: 1 }),
      },
    ],
    [
      allowsNameless && mayBeNameless && isOpen,
      {
        label: '允许匿名评论',
        isOn: isOn(choices.allow_rely_anonymous),
        turn: (on) => ({ allow_rely_anonymous: flagOf(on) }),
      },
    ],
    [
      isOn(may.anonymous),
      {
        label: '允许匿名提交问卷',
        isOn: isOn(choices.is_anonymous),
        turn: (on) => ({ is_anonymous: flagOf(on) }),
      },
    ],
  ]
  const shown = (rows: [boolean, Row][]) => rows.filter(([shows]) => shows).map(([, row]) => row)
  return { first: shown(first), more: shown(more) }
}
