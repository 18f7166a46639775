/** Units from 9000 to 9999 have portraits under their own numbers. */
const OWN = /^9\d{3}$/

/** Whose portrait it is. They are numbered from 1000 on: 1101 is hero 101, and 1101_1 the same one in another dress. */
export const portrayed = (id: string): string =>
  id.replace(/^\d+/, (number) => (OWN.test(number) ? number : String(Number(number) - 1000)))
