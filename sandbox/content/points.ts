/** The kinds of points that members gather here. */
export const pointKinds = [
  { id: 1, name: '积分', flag: 'integral' },
  { id: 2, name: '工分', flag: 'work' },
]
