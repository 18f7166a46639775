/** Who and what is in a player's two gardens. */
import type { GardenBuilding } from '#core/names/messages/palace'
import { MODULE_NAME } from '#core/names/modules'
import { BUILDINGS, GROWTH, grow } from '#palace/state/garden'
import { hive_at } from '#palace/state/hive'
import { is_child, type Person } from '#palace/state/records'
import { starting } from './accounts'
import { has_level_for } from './openings'
import { profile } from './profile'
import { corner, type Player, seconds } from './World'

/** Somebody in the palatial garden. `drunk_at` is when her wine is drunk up, 0 without any. */
export interface Resting {
  gongyuan_id: number
  who: Person
  drunk_at: number
}

export const retreat = corner('retreat', (player) => ({
  members: [] as Resting[],
  last_id: 0,
  bought: 0,
  level: starting(player, { fresh: 0, veteran: 6, top: 18 }),
  star: starting(player, { fresh: 0, top: 4 }),
}))

/** Does that consort live there? She is still the player's. */
export const is_retired = (player: Player, mid: number): boolean =>
  retreat(player).members.some(({ who }) => !is_child(who) && who.mid === mid)

/** The imperial garden, from the moment when somebody first looks at it. */
export const garden = corner('garden', (player) => {
  const level = starting(player, { fresh: 1, veteran: 3, top: 6 })
  const begun = starting(player, { fresh: 0, played: 30 })
  return {
    buildings: BUILDINGS.map(
      (building): GardenBuilding => ({
        building,
        level,
        exp: level > 1 ? 50 * level * (level - 1) : 0,
        award_num: 0,
        award_time: seconds() + GROWTH - begun * building * GROWTH,
      }),
    ),
    /** Building > who works there. */
    workers: { 1: [], 2: [], 3: [], 4: [] } as Record<string, Person[]>,
    hive: starting(player, { fresh: 0, veteran: 1200, top: 6000 }),
    skill: starting(player, { fresh: 0, top: 5 }),
  }
})

/** All who live or work in one of her gardens: they are still the player's. */
export const retired = (player: Player): Person[] => [
  ...retreat(player).members.map(({ who }) => who),
  ...Object.values(garden(player).workers).flat(),
]

/** Levels of the player to one of the hive. */
const FOR_A_LEVEL = 3
export const hive_limit = (player: Player): number => Math.floor(profile(player).user_lv / FOR_A_LEVEL)

/** The buildings, with all that has grown by now. */
export function ripened(player: Player, now: number): GardenBuilding[] {
  const { buildings } = garden(player)
  for (const building of buildings) grow(building, now)
  return buildings
}

/** What the gardens add to her power, as her client and an opponent's read it. */
export const garden_adds = (player: Player) => ({
  ...(has_level_for(player, MODULE_NAME.yhy1) && {
    fchao_info: { fchao_lv: hive_at(garden(player).hive)?.fchao_lv ?? 0, sk_lv: garden(player).skill },
  }),
  hjjy_info: { level: retreat(player).level, star: retreat(player).star },
})
