import { pageOf, signedIn, type Answers } from '../answer'
import { balancesOf, pointChanges } from '../community/points'

/** What members hold in points, and where it came from. */
export const pointsLog: Answers = {
  'commonapi/index/myscore': signedIn(({ viewer }) => balancesOf(viewer)),
  'commonapi/index/myscorelog': signedIn((ask) => {
    const asked = ask.text('type')
    const fits = ({ type }: { type: number }) => asked === 'all' || (asked === 'plus') === !!type
    return pageOf(pointChanges(ask.viewer, ask.text('flag')).filter(fits), ask)
  }),
}
