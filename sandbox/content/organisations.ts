/*
 * Crosses twelve town names with five trades and three kinds of school, giving sixty firms and,
 * with one added by hand, thirty-seven schools, in the same order on every load.
 */
import type { School, WorkUnit } from '../../src/types/profile'

const towns = '余杭 安吉 德清 婺源 黟县 大理 阳朔 秦岭 敦煌 平遥 泉州 宏村'.split(' ')
const trades = '乡建营造 木作工坊 门窗制造 暖通设备 石材加工'.split(' ')

/** Firms in which members work. */
export const companies: WorkUnit[] = trades.flatMap((trade, row) =>
  towns.map((town, column) => ({
    name: `${town}${trade}有限公司`,
    credit_no: `91${330100 + column * 7}EX${1000 + row * 100 + column}`,
  })),
)

const kinds = ['建筑工程学校', '农业职业学院', '第一中学']

/** Schools that members went to. */
export const schools: School[] = [
  ...towns.flatMap((town) => kinds.map((kind) => ({ name: town + kind }))),
  { name: '杭州市建筑职工学校' },
]
