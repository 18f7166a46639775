/** What a rebirth resets, and what that costs. The player ticks groups; a group has one or more kinds of progress. */
import { get_hero } from '#core/battle/lookup'
import { type Cost, sum } from '#core/growth/cost'
import { ApiTool } from '#core/tables/ApiTool'
import { type SentHero, untrained } from './record'

/** The rows of REBIRTH by what they serve. */
export enum rebirth_of {
  hero = 1,
  spirit = 2,
  keepsake = 3,
}

export enum hero_group {
  level = 1,
  stars = 2,
  equipment = 3,
  nine_words = 4,
  practice = 5,
  glow = 6,
}

/** From this talent on a rebirth has the higher price. */
export const HIGH_TALENT = 4

/** Kinds that are reset for nothing, by the kind that takes them along. */
const ALONG: Readonly<Record<number, number>> = { 1: 101, 6: 102, 8: 103 }

export interface Group {
  type: number
  title: string
  /** All its kinds, and those in which the unit has progress. */
  kinds: number[]
  typearr: number[]
  /** The price of the kinds with progress. */
  cost: Cost
}

export function rebirth_groups(of: rebirth_of, talent: number, has_progress: (kind: number) => boolean): Group[] {
  const groups = new Map<number, Group>()
  for (const row of ApiTool.getAPINodes('REBIRTH', { rebrith_type: of }) ?? []) {
    const price = sum(talent < HIGH_TALENT ? row.cost1 : row.cost2).slice(0, 1)
    const { show_type: type, show_name: title } = row
    const group = groups.get(type) ?? { type, title, kinds: [], typearr: [], cost: [] }
    const along = of === rebirth_of.hero && ALONG[row.type]
    group.kinds.push(row.type, ...(along ? [along] : []))
    group.typearr = group.kinds.filter(has_progress)
    if (has_progress(row.type)) group.cost = sum(group.cost, price)
    groups.set(type, group)
  }
  return [...groups.values()].sort((a, b) => a.type - b.type)
}

const FIELDS: Readonly<Record<number, readonly (keyof SentHero)[]>> = {
  [hero_group.level]: ['level', 'exp', 'skill_info', 'exceed_level', 'exceed_exp', 'hz_equip'],
  [hero_group.stars]: ['star', 'talent_star'],
  [hero_group.equipment]: [
    ...(['equip', 'quality', 'sw_exp', 'sw_level', 'ay_exp', 'ay_level'] as const),
    ...(['battle_soul', 'soul_beast', 'soul_ice_frost', 'soul_holy'] as const),
  ],
  [hero_group.nine_words]: ['jiuzi_advance', 'nine_word'],
  [hero_group.practice]: ['practice', 'practice_refining'],
  [hero_group.glow]: ['shine_star', 'shine_star_exp'],
}

/** The fields of those groups, as a new hero of that kind has them. */
export function reborn(mid: number, groups: readonly number[]): Partial<SentHero> {
  const start: SentHero = { ...untrained(), star: Number(get_hero(mid)?.InitialStars), skill_info: {} }
  return Object.fromEntries(groups.flatMap((group) => FIELDS[group] ?? []).map((field) => [field, start[field]]))
}
