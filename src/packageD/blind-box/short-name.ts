/** A buyer's name, cut to ten places; a Chinese character takes two. */
export function shortName(name: string) {
  let width = 0
  const end = [...Array(name.length).keys()].find((place) => {
    width += name.charCodeAt(place) > 0xff ? 2 : 1
    return width > 10
  })
  return end === undefined ? name : `${name.slice(0, end)}...`
}
