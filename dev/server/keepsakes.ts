import { type EmbodimentRecord, type KeepsakeRecord, new_keepsake } from '#hero/state/awakening/records'
import { starting } from './accounts'
import { is_resident } from './others'
import { rows } from './rows'
import { corner } from './World'

/** Stars, by how far their owner has come, of the keepsakes that she has at first. */
const STARS = {
  fresh: [],
  played: [2, 1],
  veteran: [5, 4, 3, 2, 1, 1],
  top: [6, 6, 6, 6, 5, 5, 5, 4, 4, 3, 3, 2, 2, 1],
}

/** Change them in place. */
export const keepsakes = corner('keepsakes', (player): KeepsakeRecord[] => {
  const stars = is_resident(player) ? [] : starting<readonly number[]>(player, STARS)
  return rows('KEEPSAKE')
    .slice(0, stars.length)
    .map(({ id, hero }, place) => ({
      ...new_keepsake(),
      ...{ id: place + 1, keepsake_id: id, hero_id: hero, star: stars[place] ?? 1 },
    }))
})

/** By id of the row in HUASHENFZ. Change them in place. */
export const embodiments = corner('embodiments', (): Record<string, EmbodimentRecord> => ({}))
