/*
 * Turns the stars of heroes and spirits into attributes. For plain stars, StarAdd picks the rows
 * by the unit's type and scales them by a factor that grows with the glow. Talent stars take
 * another path: their rows are found through talent_key and used unscaled.
 */
import { oz_log } from '#core/log'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { cutProp } from '../../attr/numbers'
import { get_elf, get_hero, get_hero_type, get_talent } from '../../lookup'
import { type Adds, add_to, apiProp, attributes, HEROES } from './rules'

export interface Starred {
  mid: number
  star: number
  shine_star?: number
  talent_star?: number
}

function of_hero({ mid, star, shine_star = 0 }: Starred): [adds: Adds, factor: number] {
  // A row for this very hero wins; the row shared by its talent and type serves only when there is
  // none.
  const row =
    ApiTool.getAPINode('STARADD', { hero_id: mid, star }) ??
    ApiTool.getAPINode('STARADD', { hero_talent: get_talent(mid), hero_type: get_hero_type(mid), star })
  const glow = ApiTool.getAPINode('STARADDRATIO', { level: shine_star })
  return [apiProp(row), 1 + (glow?.star_add_ratio ?? 0)]
}

function of_spirit({ mid, star, shine_star }: Starred): [adds: Adds, factor: number] {
  // Type and star share one id: type 2 with 7 stars is 207.
  const row = ApiTool.getAPINode('ELFSTARADD', { id: 100 * get_hero_type(mid) + star })
  const glow = shine_star ? ApiTool.getAPINode('ELF_STARADDRATIO', { level: shine_star }) : undefined
  // Talents count from 1 and the list from 0. With an entry of 1.5 and a glow of 0.2 the factor is
  // 1.5 * 1.2 = 1.8.
  return [apiProp(row), (OZ_COMMON.ELF_TalentAdd[get_talent(mid) - 1] ?? 1) * (1 + (glow?.star_add_ratio ?? 0))]
}

/** What a unit's stars add, raised by their glow. */
export function StarAdd(unit: Starred, { type = HEROES } = {}): AttrObject {
  if (!(type === HEROES ? get_hero(unit.mid) : get_elf(unit.mid))) {
    oz_log(`hero?${unit.mid}`)
    return {}
  }
  return cutProp(add_to({}, ...(type === HEROES ? of_hero(unit) : of_spirit(unit))))
}

/**
 * talent_battle_add lays type 2 over this key, so the two rows differ in nothing else.
 */
const talent_key = ({ mid, talent_star = 0 }: Starred) => ({
  type: 1,
  Talent: get_talent(mid),
  hero_type: get_hero_type(mid),
  star: talent_star,
})

/** The attribute text of a hero's talent stars, which tells percentages from amounts. */
export const talent_text = (hero: Starred) =>
  hero.talent_star ? ApiTool.getAPINode('STARADVANCE', talent_key(hero))?.self_add : undefined

/** What a hero's talent stars give all heroes who fight beside it, and itself. */
export const talent_battle_add = (hero: Starred): Adds =>
  apiProp(hero.talent_star ? ApiTool.getAPINode('STARADVANCE', { ...talent_key(hero), type: 2 }) : undefined)

export function TalentStarAdd(unit: Starred, { type = HEROES } = {}): AttrObject {
  if (type === HEROES) return { ...attributes(talent_text(unit)) }
  return unit.talent_star ? { ...apiProp(ApiTool.getAPINode('ELFADVANCE', talent_key(unit))) } : {}
}
