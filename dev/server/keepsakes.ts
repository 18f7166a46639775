import type { AttrObject } from '#core/battle/attr/keys'
import { chance } from '#core/chance'
import { lists } from '#core/tools/lists'
import { bound } from '#hero/state/awakening/HuaShenProxy'
import { fed, level_line, open_seats, seat_ranges } from '#hero/state/awakening/keepsake_rules'
import {
  type EmbodimentRecord,
  type KeepsakeRecord,
  type KeepsakeRoll,
  new_embodiment,
  new_keepsake,
} from '#hero/state/awakening/records'
import { starting } from './accounts'
import { heir_skills } from './heirs'
import { household } from './household'
import { is_resident } from './others'
import { rows } from './rows'
import { corner, type Player } from './World'

/** Row of KEEPSAKE > the star of a keepsake that she has at first. The last ones of the top open something. */
const PLAYED: Record<number, number> = { 1: 2, 17: 1, 20: 1 }
const VETERAN: typeof PLAYED = { 1: 5, 2: 3, 9: 2, 13: 2, 17: 4, 18: 1, 20: 3, 21: 1 }
const TOP: typeof PLAYED = {
  1: 6,
  2: 6,
  3: 5,
  4: 5,
  5: 4,
  9: 6,
  10: 5,
  11: 3,
  17: 6,
  18: 4,
  19: 2,
  20: 6,
  21: 4,
  22: 2,
  13: 6,
  14: 6,
  15: 6,
  567: 6,
}
/** They have been raised to this level for each of their stars. */
const LEVELS_A_STAR = 5

interface Range {
  key: string
  least: number
  most: number
}
/** One of these attributes, and a value in its range. */
export function roll_of(ranges: readonly Range[]): AttrObject {
  const range = chance.pick(ranges)
  return range ? { [range.key]: range.least + chance.below(range.most - range.least + 1) } : {}
}

function raised(keepsake: KeepsakeRecord): KeepsakeRecord {
  const { exp, level } = fed(keepsake, level_line(keepsake).curve.total(LEVELS_A_STAR * keepsake.star))
  const add_pro = open_seats({ level }).map((seat) => {
    const ranges = seat_ranges(keepsake.hero_id, seat)
    const { key = '', least = 0, most = 0 } = ranges[seat % ranges.length] ?? {}
    return [seat, { [key]: Math.round((least + most) / 2) }]
  })
  return { ...keepsake, exp, level, add_pro: Object.fromEntries(add_pro) }
}

/** Change them in place. */
export const keepsakes = corner('keepsakes', (player): KeepsakeRecord[] => {
  const stars = is_resident(player) ? {} : starting(player, { fresh: {}, played: PLAYED, veteran: VETERAN, top: TOP })
  const owned = rows('KEEPSAKE').filter(({ id }) => stars[id])
  return owned.map(({ id, hero }, place) =>
    raised({ ...new_keepsake(), id: place + 1, keepsake_id: id, hero_id: hero, star: stars[id] ?? 1 }),
  )
})

/** By the keepsake's record: rolls that wait for her choice. */
export const keepsake_rolls = corner('keepsake_rolls', (): Record<number, KeepsakeRoll> => ({}))

type Embodiments = Record<string, Partial<EmbodimentRecord>>
const COMPOSED: Embodiments = { 203: { level: 3 } }
const BOUND: Embodiments = {
  203: { level: 8, heroID: 128, epitome_good_attr: { HP: 1800, AD: 240, AD_Armor: 90, PVE_DMG: 6 } },
  216: { level: 5, heroID: 136 },
  302: { level: 2 },
}

/** By id of the row in HUASHENFZ. Change them in place. */
export const embodiments = corner('embodiments', (player): Record<string, EmbodimentRecord> => {
  const composed = is_resident(player) ? {} : starting(player, { fresh: {}, veteran: COMPOSED, top: BOUND })
  const records = Object.entries(composed).map(([id, fields]) => [id, { ...new_embodiment(), ...fields }])
  return structuredClone(Object.fromEntries(records))
})

/** What keepsakes, embodiments and heir skills add to her power, as her client and an opponent's read it. */
export const keepsake_adds = (player: Player) => ({
  keepsake: keepsakes(player),
  epi_info: bound(embodiments(player), (id) => household(player).consorts.some(({ mid }) => mid === id)),
  heir_skills: lists.arr2objarr(heir_skills(player).heir_skill, 'mid'),
})
