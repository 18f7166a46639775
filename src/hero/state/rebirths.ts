/** What a rebirth resets, and what that costs. The player ticks groups; a group has one or more kinds of progress. */
import { get_hero } from '#core/battle/lookup'
import { type Cost, sum } from '#core/growth/cost'
import { begun_anew, type Resettable, type ResetWith } from '#core/growth/rebirth'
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

/** The group with which each thing that a hero has begins anew. */
export const RESET_WITH = {
  level: hero_group.level,
  exp: hero_group.level,
  skill_info: hero_group.level,
  exceed_level: hero_group.level,
  exceed_exp: hero_group.level,
  hz_equip: hero_group.level,
  star: hero_group.stars,
  talent_star: hero_group.stars,
  equip: hero_group.equipment,
  quality: hero_group.equipment,
  sw_level: hero_group.equipment,
  sw_exp: hero_group.equipment,
  ay_level: hero_group.equipment,
  ay_exp: hero_group.equipment,
  battle_soul: hero_group.equipment,
  soul_beast: hero_group.equipment,
  soul_ice_frost: hero_group.equipment,
  soul_holy: hero_group.equipment,
  jiuzi_advance: hero_group.nine_words,
  nine_word: hero_group.nine_words,
  practice: hero_group.practice,
  practice_refining: hero_group.practice,
  shine_star: hero_group.glow,
  shine_star_exp: hero_group.glow,
  id: 'never',
  mid: 'never',
  level_mount: 'never',
  level_exp_mount: 'never',
  level_river: 'never',
  level_exp_river: 'never',
  equip_gem: 'never',
  gem_title: 'never',
  skin: 'never',
  battle_image: 'never',
  use_skin: 'never',
  skin_level: 'never',
  skin_advance: 'never',
  skin_refine: 'never',
  csjx: 'never',
  csld: 'never',
  liudao_equip: 'never',
  liudao_sacred: 'never',
  resonance_field: 'never',
  resonance_level: 'never',
  wenhua_add: 'never',
  rapt: 'never',
} as const satisfies ResetWith<keyof SentHero>

/** What begins anew: the server gives back what was paid for each. */
export type Reset = Resettable<typeof RESET_WITH>

/** The fields of those groups, as a new hero of that kind has them. */
export function reborn(mid: number, groups: readonly number[]): Partial<SentHero> {
  const start: SentHero = { ...untrained(), star: Number(get_hero(mid)?.InitialStars), skill_info: {} }
  return begun_anew(start, RESET_WITH, groups)
}
