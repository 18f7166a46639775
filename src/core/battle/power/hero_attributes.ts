import { ApiTool } from '#core/tables/ApiTool'
import { type AttrObject, attrAll } from '../attr/keys'
import { get_hero, get_hero_type } from '../lookup'
import { new_final_cal_fight_info } from '../monster'
import type { SumOptions } from './records'

/** What the sum reads of an owned hero. */
export interface GrownHero {
  mid: number
  level: number
  quality: number
  star: number
  /** Item ids of the equipment that it wears. */
  equip?: readonly (number | string)[]
}

function add(sums: AttrObject, row: Readonly<Record<string, unknown>> | undefined): void {
  for (const key of attrAll) sums[key] = (sums[key] ?? 0) + (Number(row?.[key]) || 0)
}

/** All attributes of a hero: its kind's at that level, then what quality, stars and equipment add. */
export function cal_hero_prop(
  { mid, level, quality, star, equip = [] }: GrownHero,
  _options?: SumOptions,
): AttrObject | undefined {
  const hero = get_hero(mid)
  if (!hero) return undefined
  const hero_type = get_hero_type(mid)
  const sums: AttrObject = {}
  add(sums, new_final_cal_fight_info(mid, { mid, level, quality, star }))
  for (const row of ApiTool.getAPINodes('QUALITYADD', { hero_type }) ?? []) if (row.quality <= quality) add(sums, row)
  add(sums, ApiTool.getAPINode('STARADD', { hero_type, star, hero_talent: hero.Talent }))
  for (const item of equip) add(sums, ApiTool.getItem(item))
  return sums
}
