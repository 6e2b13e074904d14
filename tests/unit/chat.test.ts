import { expect, test } from 'vitest'
import { writtenText } from '@/components/community/post-list-item/tokens'
import { objectionIn } from '@/packageA/im/verdict'
import type { Sent } from '@/types/chat'

const dialog = (text: string) => ({ by: 'dialog', text })
const toast = (text: string) => ({ by: 'toast', text })

test.each<[string, Sent, unknown]>([
  ['accepted', { status: 1, info: '返回成功', data: { status: 1 } }, undefined],
  ['accepted without a word', { data: undefined }, undefined],
  [
    'blocked',
    { status: 1, info: '返回成功', data: { status: 0, info: '您已经被拉黑' } },
    toast('您已经被拉黑'),
  ],
  [
    'the audit',
    { status: 1, info: '返回成功', data: { is_ai: 1, info: '包含违规内容' } as Sent['data'] },
    { by: 'audit', text: '包含违规内容' },
  ],
  ['no credit', { status: 0, info: '余额不足' }, dialog('网站即时通讯服务异常，请联系管理员！')],
  ['not fit', { status: 0, info: '内容不合规，请修改后发送' }, dialog('内容不合规，请修改后发送')],
  ['refused', { status: '0', info: '发送太频繁', data: { status: 1 } }, toast('发送太频繁')],
  [
    'refused inside',
    { status: 1, info: 'ok', data: { status: '0', info: '对方已注销' } },
    toast('对方已注销'),
  ],
  ['refused without a word', { status: 0 }, toast('发送失败')],
])('a letter that is sent: %s', (_, answer, objection) => {
  expect(objectionIn(answer)).toEqual(objection)
})

test('a letter is text, whatever a stranger writes, but for its emoji', () => {
  const markup = 'a<b <img src="/api/pictures/spy.svg"> [<img src="/api/pictures/spy.svg">]'
  expect(writtenText(`${markup}[Kiss]`).parts).toEqual([markup, { image: expect.stringContaining('Kiss') }])
})
