import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { add_attr_prop } from '../../attr/strings'
import { get_hero_type } from '../../lookup'
import type { GrownHero } from '../records'
import { add_to, apiProp, attributes, entries, json_list } from './rules'

/** The bonus of a line of FL gear at a level, in ten-thousandths. */
export function get_fl_val(line: 1 | 2, level = 0): number {
  const row = level ? ApiTool.getAPINode('HEROFL', { type: line, level }) : undefined
  return Number(line === 1 ? row?.shouwang_add : row?.anying_add) || 0
}

/** What a hero's equipment and all its advances add, with or without the bonus of its FL gear. */
export function get_quality_add(
  { mid, quality, equip, sw_level }: Pick<GrownHero, 'mid' | 'quality' | 'equip' | 'sw_level'>,
  with_bonus = true,
): AttrObject {
  const sums: AttrObject = {}
  const factor = 1 + (with_bonus ? get_fl_val(1, sw_level) : 0) / 10_000
  for (const item of json_list<number>(equip)) add_to(sums, apiProp(ApiTool.getItem(item)), factor)
  for (const row of ApiTool.getAPINodes('QUALITYADD', { hero_type: get_hero_type(mid) }) ?? []) {
    if (row.quality > quality) break
    add_to(sums, apiProp(row), factor)
  }
  return sums
}

/** What the items of practice add, by their counts and the level of refining; mode 2 with what counts between players. */
export function get_weapon_attr(counts: GrownHero['practice'] = {}, refining = 0, mode: 1 | 2 = 1): AttrObject {
  const sums: AttrObject = {}
  const bonus = refining ? attributes(ApiTool.getAPINode('HEROWEAPONJL', { type: refining })?.att) : {}
  for (const [equip_id, count] of Object.entries(counts)) {
    const row = count > 0 ? ApiTool.getAPINode('HEROATTRADDEQUIP', { equip_id }) : undefined
    for (const [key, value] of Object.entries(apiProp(row)))
      add_attr_prop(sums, key, count * value * (1 + (bonus[key] ?? 0) / 10_000))
    for (const { attr, value, per } of mode === 2 ? entries(row?.pvp) : [])
      add_attr_prop(sums, per ? `${attr}#pvp_mul` : `${attr}#pvp`, per ? (count * value) / 100 : count * value)
  }
  return sums
}
