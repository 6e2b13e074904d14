/** A part of the organisation; `people` are the uids of those who belong to it alone. */
export interface Department {
  id: number
  name: string
  parent: number
  people: number[]
}

const from = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, place) => first + place)

export const departments = (): Department[] => [
  { id: 1, name: '乡居营造', parent: 0, people: [1019] },
  { id: 2, name: '设计组', parent: 1, people: [1004, 1006, 1011, 1018] },
  { id: 3, name: '瓦工班', parent: 1, people: from(1001, 1018) },
  { id: 4, name: '木工班', parent: 1, people: [1005, 1008, 1020] },
  { id: 5, name: '水电班', parent: 1, people: [1007, 1021] },
  { id: 6, name: '材料站', parent: 1, people: [] },
]
