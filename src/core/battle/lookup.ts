import { ApiTool, type Key, type Row } from '#core/tables/ApiTool'
import type { Rows } from '#core/tables/rows/Rows'
import { round } from './attr/numbers'
import { type EffectInfo, eff2skill, get_ef3, push_ef } from './effect'

const TYPES = ['', 'STRENGTH', 'AGILITY', 'INTELLIGENCE']

/** The row of a hero or monster. */
export const get_hero = (mid: number): Row<'HERO'> | undefined => ApiTool.getAPINode('HERO', { id: mid })
export const hero_name = (mid: number): string => get_hero(mid)?.hero_name ?? ''
export const get_elf = (mid: number): Row<'ELF'> | undefined => ApiTool.getAPINode('ELF', { id: mid })

/** 1 guard, 2 striker, 3 mind; 0 for an unknown unit. */
export function get_hero_type(mid: number): number {
  const type = get_hero(mid)?.HeroType
  return type ? TYPES.indexOf(type) : Number(get_elf(mid)?.elf_type ?? 0)
}

/** The talent of a hero, monster or spirit. */
export const get_talent = (mid: number): number => Number((get_hero(mid) ?? get_elf(mid))?.Talent ?? 0)

/** The blood line of a hero, 0 without one. */
export const get_wenhua = (mid: number): number => Number(ApiTool.getHeroHouGongNode({ id: mid })?.wenhua ?? 0)

/** The effects and targets of a skill. */
export const get_skill_info = (skill_id: number): Row<'SKILLNEW'> | undefined =>
  ApiTool.getAPINode('SKILLNEW', { id: skill_id })

/** The attack that every fighter can make. */
export const COMMON_ATTACK = 110101

/** Whose a skill is, in which slot, and what it is worth. */
export const get_skill_group = (skill_id: number): Row<'SKILLNEWGROUP'> | undefined =>
  ApiTool.getAPINode('SKILLNEWGROUP', { skill_id })

export const get_keepsake = (id: number): Row<'KEEPSAKE'> | undefined => ApiTool.getAPINode('KEEPSAKE', { id })

/** The merged effects of the rows of a level table that have `key`, up to a level. */
export function effects_upto<N extends keyof Rows>(
  table: N,
  key: Key<N>,
  level: number,
  columns: { column?: keyof Rows[N] & string; lvkey?: keyof Rows[N] & string } = {},
): EffectInfo[] {
  return get_ef3(ApiTool.getAPINodes(table, key) ?? [], level, columns)
}

/** What a piece of joint gear does at a star. */
export const get_hj_staref = (heji_id: number, star: number): EffectInfo[] =>
  effects_upto('HJSTAR', { heji_id }, star, { lvkey: 'star' })

/** What the bees of a hive do at its skill level and star. */
export function get_fchao_skill(level: number, star: number): EffectInfo[] {
  const list = effects_upto('FCHAO_SKILL', { type: 1 }, level, { column: 'skill' })
  push_ef(eff2skill(effects_upto('FCHAO_SKILL', { type: 2 }, star, { column: 'skill' })), list)
  return list
}

/** The grade of an army's officers at a level. */
const get_jw_xx = (level: number): Row<'TRAINOFFICERS'> | undefined =>
  ApiTool.getAPI('TRAINOFFICERS').find(({ level_max }) => level_max >= level)

/** The unit that carries an army's colours; a grade that names none is one itself. */
export function colours_of(level: number): number | undefined {
  const grade = get_jw_xx(level)
  return grade?.figure || grade?.id
}

/** What an army of this level does to the enemy: what its grade and all below it bring. */
export function get_jtuan_skill(level: number): EffectInfo[] {
  const grade = get_jw_xx(level) ?? ApiTool.getAPI('TRAINOFFICERS').at(-1)
  return get_ef3(ApiTool.getAPI('TRAINOFFICERS'), grade?.id ?? 0, { lvkey: 'id' })
}

/** These seals have no advanced rows; those of the others begin at this level. */
const PLAIN_SEALS = [12, 13]
export const ADVANCED_FROM = 51

/** The four values of a seal at a level, and the way in which each acts. */
export function get_soul_info(id: number, level: number): { way: string[]; value_arr: number[] } {
  const seal = ApiTool.getAPINode('SOUL', { id })
  const advanced =
    seal && level > seal.max_level && !PLAIN_SEALS.includes(id) ? ApiTool.getAPINode('SOULADVANCE', { id }) : undefined
  const row = advanced ?? seal
  const grown = level - (advanced ? ADVANCED_FROM : 1)
  const value_arr = ([1, 2, 3, 4] as const).map((place) =>
    row && level > 0 ? round(row[`EffectValue${place}`] + row[`GrowthValue${place}`] * grown, 2) : 0,
  )
  return { way: seal?.way.split('|') ?? [], value_arr }
}
