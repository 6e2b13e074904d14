import { PostKind } from '../../../src/types/post'
import type { Written } from './write'

/** From the community's own desk: pinned posts, announcements and articles. */
export const news: Written[] = [
  {
    id: 1,
    by: 1019,
    ago: 30,
    type: PostKind.news,
    from: 'HouTai',
    index_top: 1,
    title: '农闲正好盖房｜建房日记征集开始',
    text: '地里的活忙完了，正是动土的好时候。\n从今天起，在“建房日记”版块连续更新满三十天的朋友，都会收到一份全年会员和一套纸质图纸。\n不比谁家大，只看谁家真。写砖的价钱、写下雨停工、写爸爸和包工头吵架，都算数。',
    cover: '/api/pictures/cover-1-1200x675.svg',
    pictures: ['construction-1-1200x675', 'village-1-1200x800'],
    counts: [12860, 214, 1893, 640],
  },
  {
    id: 2,
    by: 1019,
    ago: 200,
    fid: 1,
    title: '社区公约更新：晒房子，不晒门牌和人脸',
    is_announce: 1,
    from: 'HouTai',
    text: '有朋友因为晒图被推销电话打爆。发照片前，请遮住门牌、车牌和邻居的脸。\n新上传的图片会自动去掉拍摄位置。\n发现别人忘了遮，请点举报，我们会先隐藏再提醒作者。',
    counts: [5230, 31, 402, 88],
  },
]
