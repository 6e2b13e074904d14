/*
 * Puts together the list of columns on sale: first those attached to goods, then the ones from the
 * table here, both brought into the same shape. It is built once, when the module loads, so all
 * importers share the same array.
 */
import type { Column } from '../../src/types/column'
import { attachedColumns } from './goods'

/**
 * Position sets the id, picture number, sales, chapters and former price. The first row gets id
 * 405 and, as every third row does, a former price of half as much again: 59.85 for 39.90. A price
 * of '0.00' marks a column as free. The row at place 8 is the one without chapters.
 */
const rest: [name: string, type: number, price: string, author: string, scene: string][] = [
  ['宅基地审批：一张表一张表地过', 0, '39.90', '小营', 'village'],
  ['看懂施工图的十二堂课', 0, '128.00', '沈砚', 'plan'],
  ['瓦工老师傅的水平线', 3, '12.00', '老瓦匠', 'roof'],
  ['卫生间不漏水', 3, '19.90', '老瓦匠', 'bathroom'],
  ['院子里的排水', 1, '0.00', '阿禾', 'garden'],
  ['木梁还能不能用', 2, '9.90', '鲁师傅', 'construction'],
  ['一楼要不要架空', 1, '3.00', '沈砚', 'elevation'],
  ['柴火灶的烟往哪走', 2, '0.00', '鲁师傅', 'stove'],
  ['预算表怎么填', 0, '59.00', '周建国', 'materials'],
  ['门窗洞口留多大', 3, '8.80', '沈砚', 'facade'],
  ['老屋测量', 1, '6.60', '阿木', 'village'],
  ['楼梯的第一步', 3, '15.00', '沈砚', 'stairs'],
  ['夜里的灯', 2, '4.00', '李慧兰', 'living'],
  ['种一堵墙的月季', 1, '0.00', '阿禾', 'garden'],
  ['和施工队签合同', 0, '88.00', '周建国', 'construction'],
  ['厨房动线', 1, '5.00', '李慧兰', 'kitchen'],
  ['雨棚与屋檐', 3, '10.00', '老瓦匠', 'roof'],
  ['书房朝哪边', 2, '3.30', '李慧兰', 'study'],
]

/** What is taught, the newest first. One of them has no chapters yet. */
export const columns: Column[] = [
  ...Object.values(attachedColumns).map(({ id, name = '', type, price, image, is_free }) => ({
    ...{ id, name, type, image, is_free },
    price: Number(price).toFixed(2),
    ot_price: '0.00',
    sales: 36 + Number(id),
    author: { nickname: '小营' },
    product_count: 12,
  })),
  ...rest.map(([name, type, price, nickname, scene], place) => ({
    ...{ id: 405 + place, name, type, price },
    is_free: Number(price) ? (0 as const) : (1 as const),
    ot_price: place % 3 ? '0.00' : (Number(price) * 1.5).toFixed(2),
    image: `/api/pictures/${scene}-${80 + place}-600x600.svg`,
    sales: (place * 61) % 400,
    author: { nickname },
    product_count: place === 8 ? 0 : 1 + (place % 9),
  })),
]
