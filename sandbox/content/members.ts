import type { Member } from '../world'

const power = { edit_my_thread: 1, send_video: 1, send_weibo: 1, send_thread: 1, upload_file: 1 } as const

/** The accounts that one can sign in with. */
export const members = (): Member[] => [
  {
    user: {
      uid: 1001,
      nickname: '稻田边的老周',
      avatar: '/api/pictures/avatar-1-256x256.svg',
      avatar_64: '/api/pictures/avatar-1-64x64.svg',
      real_name: '周建国',
      sex: 1,
      ip_home: { region: '浙江' },
      grade: { icon: '', new_name: '3' },
      draft_count: 0,
    },
    phone: '13800000001',
    email: 'zhou@example.com',
    password: 'velmora123',
    weixin: '老周',
    inviteCode: 'ZHOU801',
    power,
    messages: { follow_count: 2, reply_count: 3, support_count: 5, im_count: 1 },
  },
]
