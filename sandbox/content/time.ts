import { siteText } from '../../src/util/clock'
/** A moment so many hours from now, as "2027-01-03 14:10". */
export const moment = (hours: number) => siteText(Date.now() + hours * 3600000)

/** The same to the hour, as people plan: "2027-01-03 14:00". */
export const planned = (hours: number) => `${moment(hours).slice(0, 13)}:00`
