import type { AttrObject } from '../../attr/keys'

/** Each level of the map adds so much to every hero. */
const STEP = { HP: 20, AD: 2, AD_Armor: 1 }
/** Practice counts from here on: each of its levels is a percent more. */
export const FIRST_PRACTICE = 1000

/** The percentage that practice adds to the map. */
export const practice_add = (practice = 0): number => (practice < FIRST_PRACTICE ? 0 : practice)

export function get_starmap_attr(level = 0, practice = 0): AttrObject {
  const factor = level * (1 + practice_add(practice) / 100)
  return Object.fromEntries(Object.entries(STEP).map(([key, step]) => [key, step * factor]))
}
