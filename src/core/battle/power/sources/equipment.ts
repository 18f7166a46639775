import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { add_attr_prop, getatt2 } from '../../attr/strings'
import { get_hero_type } from '../../lookup'
import type { GrownHero } from '../records'
import { add_to, apiProp, attributes, json_list } from './rules'

/** What a hero's equipment and all its advances add; `bonus` is in ten-thousandths. */
export function get_quality_add(
  { mid, quality, equip }: Pick<GrownHero, 'mid' | 'quality' | 'equip'>,
  bonus = 0,
): AttrObject {
  const sums: AttrObject = {}
  const factor = 1 + bonus / 10_000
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
    for (const { attr, value, per } of mode === 2 ? getatt2(row?.pvp) : [])
      add_attr_prop(sums, per ? `${attr}#pvp_mul` : `${attr}#pvp`, per ? (count * value) / 100 : count * value)
  }
  return sums
}
