import { keyed } from '#core/keyed'
import { limits } from '#core/limits'
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'

/** What becomes of a weapon: it is free, a lineup carries it, or it is for sale. */
export const FREE = 0
export const CARRIED = 1
export const LISTED = 2

/** A random bonus: its tier, 1 to 4, and how much it adds. */
export interface Addition {
  type: number
  value: number
}

const NUMBERS = [
  ...(['id', 'weapon_id', 'type', 'level', 'star', 'status', 'main_weapon_id', 'hole_num'] as const),
  ...(['gm_total_score', 'gm_add_score', 'score', 'other_score', 'enchant', 'enchant_hero', 'enchant_time'] as const),
  ...(['cold_time', 'sale_expire', 'price'] as const),
]

export type SpaceWeapon = Record<(typeof NUMBERS)[number], number> & {
  /** By the row of SPACEWEAPONARTISAN. */
  addition: Record<string, Addition>
}

/** `end_time` 0: it could be begun. */
export interface Forge {
  id?: number
  weapon_id: number
  type: number
  level: number
  end_time: number
  /** She has all that it takes. */
  can_dz?: boolean
}

/** Type 0 is all of them. */
export const of_type = <T extends { type: number }>(list: readonly T[], type: number): T[] =>
  list.filter((each) => !type || each.type === type)

const TIERS = 4

/** It may come from another player: what cannot be read adds nothing. */
export function read_addition(sent: unknown): Record<string, Addition> {
  try {
    const map: unknown = typeof sent === 'string' ? JSON.parse(sent) : sent
    const read = Object.entries(Object(map)).flatMap(([id, entry]) => {
      const type = Number(Object(entry).type)
      const value = Number(Object(entry).value)
      return Number.isInteger(type) && type >= 1 && type <= TIERS && Number.isFinite(value)
        ? [[id, { type, value }] as const]
        : []
    })
    return keyed(Object.fromEntries(read))
  } catch {
    return keyed()
  }
}

/** A weapon as the game server sends it, which may write numbers as texts. */
export const read_weapon = (sent: object): SpaceWeapon => {
  const record = sent as Record<string, unknown>
  const numbers = Object.fromEntries(NUMBERS.map((field) => [field, Number(record[field]) || 0]))
  return { ...(numbers as Omit<SpaceWeapon, 'addition'>), addition: read_addition(record.addition) }
}

export const kind_of = (id: Id): Row<'SPACEWEAPON'> | undefined => ApiTool.getAPINode('SPACEWEAPON', { id })

const PARTNERS_SHARE = 10

/** What the weapons that are linked into a main one give it. */
export function resonance(partners: readonly Pick<SpaceWeapon, 'score' | 'other_score'>[]) {
  const gm_total_score = partners.reduce((sum, { score, other_score }) => sum + score + other_score, 0)
  return { gm_total_score, gm_add_score: Math.floor(gm_total_score / PARTNERS_SHARE) }
}

const STEPS = 30

/** The tier of an enchantment, 1 to 5. */
export function enchant_tier(value: number): number {
  const rows = ApiTool.getAPI('SPACEWEAPONENCHANT') ?? []
  return (rows.find(({ add_b }) => !(value > add_b * STEPS)) ?? rows.at(-1))?.id ?? 1
}

const REACH = 3

/** The lowest and the highest value to which an item enchants, if it enchants at all. */
export function enchant_range(item: Id): readonly [from: number, to: number] | undefined {
  const rows = ApiTool.getAPI('SPACEWEAPONENCHANT') ?? []
  const place = rows.findIndex((row) => !!row.item && row.item === Number(item))
  const first = rows[Math.max(0, place + 1 - REACH)]
  const last = rows[place]
  return first && last && [first.add_a, last.add_b * STEPS]
}

/** What enchants, from the weakest on. */
export const enchanters = (): number[] => (ApiTool.getAPI('SPACEWEAPONENCHANT') ?? []).flatMap(({ item }) => item || [])

/** Each drum takes so many seconds off a forge. */
export const SPEED_UP = { item: 49211, seconds: 1800 }

/** The most weapons that are for sale at once, and that are taken apart at once. */
export const MOST_LISTED = 5
export const MOST_DECOMPOSED = limits.weapons_melted

/** What she holds, by the type of the weapon, and its colours by the level. */
const PROPS = ['fineSword', 'fineSabre', 'fineSpear', 'foldingFan', 'lute', 'parasol']
const TONES: Readonly<Record<number, string>> = { 60: 'indigo', 80: 'wisteria', 100: 'amber', 120: 'vermilion' }

/** A weapon in the words of a figure. */
export const weapon_look = ({ type, level }: { type: number; level: number }): string =>
  `prop:${PROPS[type - 1] ?? PROPS[0]}|propTone:${TONES[level] ?? 'jade'}`
