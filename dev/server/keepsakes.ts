import { lists } from '#core/tools/lists'
import { bound } from '#hero/state/awakening/HuaShenProxy'
import { type EmbodimentRecord, type KeepsakeRecord, new_keepsake } from '#hero/state/awakening/records'
import { starting } from './accounts'
import { heir_skills } from './heirs'
import { is_resident } from './others'
import { rows } from './rows'
import { corner, type Player } from './World'

/** Row of KEEPSAKE > the star of a keepsake that she has at first. The last ones of the top open something. */
const PLAYED: Record<number, number> = { 1: 2, 17: 1, 20: 1 }
const VETERAN: typeof PLAYED = { 1: 5, 2: 3, 9: 2, 13: 2, 17: 4, 18: 1, 20: 3, 21: 1 }
const TOP: typeof PLAYED = {
  ...{ 1: 6, 2: 6, 3: 5, 4: 5, 5: 4, 9: 6, 10: 5, 11: 3 },
  ...{ 17: 6, 18: 4, 19: 2, 20: 6, 21: 4, 22: 2, 13: 6, 14: 6, 15: 6, 567: 6 },
}

/** Change them in place. */
export const keepsakes = corner('keepsakes', (player): KeepsakeRecord[] => {
  const stars = is_resident(player) ? {} : starting(player, { fresh: {}, played: PLAYED, veteran: VETERAN, top: TOP })
  const owned = rows('KEEPSAKE').filter(({ id }) => stars[id])
  return owned.map(({ id, hero }, place) => ({
    ...new_keepsake(),
    ...{ id: place + 1, keepsake_id: id, hero_id: hero, star: stars[id] ?? 1 },
  }))
})

/** By id of the row in HUASHENFZ. Change them in place. */
export const embodiments = corner('embodiments', (): Record<string, EmbodimentRecord> => ({}))

/** What keepsakes, embodiments and heir skills add to her power, as her client and an opponent's read it. */
export const keepsake_adds = (player: Player) => ({
  keepsake: keepsakes(player),
  epi_info: bound(embodiments(player)),
  heir_skills: lists.arr2objarr(heir_skills(player).heir_skill, 'mid'),
})
