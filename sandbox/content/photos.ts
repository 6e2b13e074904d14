const scenes = [
  'village',
  'garden',
  'living',
  'facade',
  'construction',
  'roof',
  'kitchen',
  'materials',
  'stove',
]

/** Pictures of a member's photo wall; their ids lie above those of uploads. */
export const photos = (uid: number, count: number) =>
  Array.from({ length: count }, (_, place) => ({
    id: uid * 100 + place,
    path: `/api/pictures/${scenes[place % scenes.length]}-${uid + place}-900x900.svg`,
  }))
