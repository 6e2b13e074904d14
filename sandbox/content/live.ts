import type { LiveRoom } from '../../src/types/live'

/** Live rooms in every state; start times in hours from now. */
const rooms: [
  name: string,
  anchor: string,
  hours: number,
  status: number,
  scene: string,
  goods?: LiveRoom['goods'],
][] = [
  [
    '冬天快到了：你家到底该装多大的空气源',
    '暖通老秦',
    -0.5,
    101,
    'stove-4',
    [
      {
        cover_img: '/api/pictures/stove-21-300x300.svg',
        name: '低温空气源热泵 6匹',
        price: 12800,
        url: 'pages/mix-mall/index/index',
      },
      {
        cover_img: '/api/pictures/materials-22-300x300.svg',
        name: '地暖管 PE-RT 200米',
        price: 460,
        url: 'pages/mix-mall/index/index',
      },
      {
        cover_img: '/api/pictures/stove-23-300x300.svg',
        name: '壁挂式温控器，可接手机',
        price: 238,
        url: 'pages/mix-mall/index/index',
      },
    ],
  ],
  ['改图直播：现场改三套网友的平面', '沈砚', 26, 102, 'plan-5'],
  ['老屋的梁怎么看好坏', '木匠陈师傅', -70, 103, 'roof-6'],
  ['院子开放日', '一院子的四季', -300, 104, 'garden-7'],
  ['测试房间', '乡居营造', 2, 107, 'study-8'],
]

export const liveRooms = (): LiveRoom[] =>
  rooms.map(([name, anchor_name, hours, live_status, scene, goods = []], index) => ({
    roomid: 501 + index,
    name,
    anchor_name,
    cover_img: `/api/pictures/${scene}-600x480.svg`,
    share_img: `/api/pictures/${scene}-600x480.svg`,
    start_time: Math.floor(Date.now() / 1000 + hours * 3600),
    live_status,
    goods,
  }))
