/** A moment so many hours from now, as "2027-01-03 14:00:00". */
export const moment = (hours: number) => new Date(Date.now() + hours * 3600000).toLocaleString('sv-SE')

/** The same to the hour, as people plan: "2027-01-03 14:00". */
export const planned = (hours: number) => `${moment(hours).slice(0, 13)}:00`
