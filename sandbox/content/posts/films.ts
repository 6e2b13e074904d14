import { PostKind } from '../../../src/types/post'
import { attachedColumns, attachedGoods } from '../goods'
import { film } from './film'
import type { Written } from './write'

/** Short films, as different from each other as they come. */
export const films: Written[] = [
  {
    id: 191,
    by: 1007,
    ago: 150,
    fid: 4,
    type: PostKind.video,
    title:
      '从冻土到第一茬荠菜，从第一茬荠菜到最后一颗柿子，院子里的三百六十五天剪成了八秒，看完请告诉我你最想在哪一天来串门',
    text: '每天早上七点，同一块石头上拍一秒。\n下雨也拍，刮风也拍，有三天忘了，用隔壁院子的补上了，希望没人看出来。\n灯是竹编的，菜籽是自己留的，链接都在下面，不买也欢迎来看。',
    ...film('garden', 'courtyard-121-1080x1920'),
    goods: [attachedGoods.lamp, attachedGoods.seeds],
    columns: [attachedColumns.light],
    counts: [123456, 48, 12345, 999],
  },
  {
    id: 192,
    by: 1014,
    ago: 160,
    fid: 0,
    nameless_id: 5,
    type: PostKind.video,
    title: '夯',
    text: '',
    ...film('house', 'construction-122-1280x720'),
  },
  {
    id: 193,
    by: 1005,
    ago: 165,
    fid: 2,
    on: '给老屋续命',
    topic: ['给老屋续命', '村里的手艺人'],
    at_user: [
      { uid: 1001, nickname: '稻田边的老周', avatar: '' },
      { uid: 1004, nickname: '阿禾和阿木的老屋', avatar: '' },
    ],
    at_department: [{ id: 1, dep_name: '乡建研究室' }],
    type: PostKind.video,
    title: '一根梁从山上到屋顶',
    text: '选树、放线、上梁，老周师傅掌的墨斗。\n完整版一分多钟，短的这段先看个热闹。',
    ...film('house', 'village-123-1600x900'),
    video_url_time: 75,
    counts: [1234, 5, 1000, 36],
  },
]
