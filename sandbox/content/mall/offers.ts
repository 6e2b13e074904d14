import type { Id } from '../../../src/types/common'

/** Goods that cost less when so many people buy them together. */
export interface GroupOffer {
  id: number
  goods: number
  price: number
  people: number
}
export interface Group {
  id: number
  offer: number
  people: number
  /** whoever opened it stands first */
  members: Id[]
  /** milliseconds since the epoch */
  stop: number
}
export const groupOffers = (): GroupOffer[] => [
  { id: 51, goods: 303, price: 99, people: 3 },
  { id: 52, goods: 325, price: 188, people: 2 },
  { id: 53, goods: 302, price: 48, people: 5 },
]
const hour = 3600000
const group = (id: number, offer: number, people: number, members: number[], hours: number): Group => ({
  ...{ id, offer, people, members },
  stop: Date.now() + hours * hour,
})
export const groups = (): Group[] => [
  group(501, 52, 2, [1103], 5),
  group(502, 52, 2, [1107], 30),
  group(503, 53, 5, [1012, 1110], 2),
  group(504, 53, 5, [1021], 9),
  group(505, 53, 5, [1008, 1113, 1115], 20),
  group(506, 53, 5, [1119], 23),
  group(507, 53, 5, [1120, 1121, 1122, 1123], 40),
  group(508, 51, 3, [1101, 1102, 1104], 1),
]

/** Goods that cost less for some hours. */
interface FlashSale {
  id: number
  goods: number
  price: number
  stock: number
  first: number
  slot: number
  stop: number
}
export const slots = () => {
  const start = new Date().setMinutes(0, 0, 0)
  return [-4, -1, 2, 5].map((hours, index) => ({
    id: index + 1,
    start: start + hours * hour,
    stop: start + (hours + 3) * hour,
  }))
}
const inSlots: [goods: number, price: number, stock: number][][] = [
  [
    [305, 3.9, 0],
    [326, 29, 4],
  ],
  [
    [332, 99, 12],
    [327, 29.9, 5],
    [336, 19.9, 0],
    [303, 109, 8],
  ],
  [
    [334, 199, 6],
    [338, 129, 20],
  ],
  [[325, 159, 10]],
]
export const flashSales = (): FlashSale[] =>
  slots().flatMap(({ id: slot, stop }, place) =>
    inSlots[place].map(([goods, price, stock], index) => ({
      ...{ id: slot * 100 + index, goods, price, stock, slot, stop },
      first: Math.max(20, stock),
    })),
  )
