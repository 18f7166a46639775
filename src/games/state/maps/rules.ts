/** Treasure maps, for client and server alike. */
import { chance } from '#core/chance'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { tier_of } from '#core/tools/tier_of'

/** By row of CB_CRAFT: the grade of the map that it makes. */
export const GRADES: Readonly<Record<number, number>> = { 1: 1, 2: 2, 7: 5 }
/** The row that makes a secret map. */
export const SECRET = 11
/** The others make things that children and consorts take on their journeys. */
export const is_luggage = ({ treasure }: Row<'CB_CRAFT'>): boolean => !(treasure in GRADES) && treasure !== SECRET
/** Whoever has what it takes of these is told that something can be made. */
export const SCRAPS: readonly number[] = [
  ...[3119, 3120, 3121, 3122, 3123, 3124, 3457, 10_278],
  ...[3213, 3214, 3215, 3216, 3217, 3221, 9012],
]
export const MOST_MAPS = 200

/** A place id ends in the number of its site. */
export const site_of = (address: number): number => address % 100
export const SITES = 8

const DEEPEST = 5
const TEN_THOUSAND = 10_000

/** What a compass costs for one map. */
export const tokens_for = (grade: number): number => (grade === 1 ? 1 : 10)

/** Of a guardian. A compass leads her to more of them. */
export function guardian_chance(grade: number, compass: boolean): number {
  const more = compass ? (ApiTool.getAPINode('CB_EQUIP', { treasure_type: grade, equip_type: 1 })?.function ?? 0) : 0
  return (grade === DEEPEST ? 0.4 : 0.2) + more / TEN_THOUSAND
}

/** The battle that she meets there; 0: nobody guards it. */
export function roll_guardian(grade: number, site: number, compass: boolean): number {
  if (guardian_chance(grade, compass) < chance.next()) return 0
  const battles = ApiTool.getAPINode('CB_BATTLE_TYPE', { treasure_type: grade, treasure_site: site })?.battle_id
  return Number(chance.pick(String(battles ?? '').split('|'))) || 0
}

/** So many hunts at once, and what she needs for them. */
export const HUNTS = [
  { num: 10, vip: 2, level: 40 },
  { num: 100, vip: 6, level: 60 },
] as const
/** Of these grades no hunt is offered. */
export const can_hunt = (grade: number): boolean => grade < 3 || grade > 4

/** At once in use, and how long one takes to open. */
export const MOST_SECRETS = 4
export const SECRET_TIME = 24 * 3600

/** What a fight against the toad who guards them brings. */
export function secret_awards(damage: number): Row<'TREASUREMIBAODPS'> | undefined {
  const tiers = ApiTool.getAPI('TREASUREMIBAODPS')
  return tier_of(tiers, damage, { below: 'dps_max' }) ?? tiers.at(-1)
}

type SecretPrize = Row<'TREASUREMIBAOAWARD'>

const GREAT = [1, 4]
/** Of those each comes once in a season. */
export const is_great = ({ type }: SecretPrize): boolean => GREAT.includes(type)

export const things_in = ({ awards: prize }: SecretPrize): number[] => awards.get_award(prize).map(({ id }) => id)
