import { getStaticFilePath } from '@/composables/pictures'

export const rankingPicture = (name: string) => getStaticFilePath(`ranking/${name}.png`)

/** What marks the first three places: a medal on a ground of its colour. */
export const places = [
  { medal: rankingPicture('one'), ground: 'linear-gradient(to right, #ffe4e5, #ffffff)' },
  { medal: rankingPicture('second'), ground: 'linear-gradient(to right, #e6e8f7, #ffffff)' },
  { medal: rankingPicture('three'), ground: 'linear-gradient(to right, #ffefe2, #ffffff)' },
]
export const groundOf = (place: number) => places[place] && { backgroundImage: places[place].ground }
