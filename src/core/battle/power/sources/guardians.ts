import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import type { Many } from '../records'
import { type Adds, add_to, all_of, attributes, mixed, stepped, sum_of } from './rules'

/** A guardian beast, as far as it makes its side stronger. */
export interface Guardian {
  id: number
  level: number
  star: number
  talent_star: number
  /** 1: it assists her heroes. One at a time does. */
  is_assist: number
  /** The levels of its colours; 0 for one that is not activated. */
  color_lv1: number
  color_lv2: number
  color_lv3: number
}

/** Up to this talent the stars of a beast add attributes. Those of the others raise its gift to the temple. */
const PLAIN_TALENT = 3

/** What a beast adds at a level. */
export function guardian_level_add(id: number, level: number): AttrObject {
  const talent = ApiTool.getAPINode('GUARD', { id })?.Talent ?? 0
  return add_to({}, stepped(ApiTool.getAPI('GUARDLEVEL'), level), talent)
}

function guardian_star_add(id: number, star: number): Adds | undefined {
  const Talent = ApiTool.getAPINode('GUARD', { id })?.Talent ?? 0
  if (Talent > PLAIN_TALENT) return undefined
  return attributes(ApiTool.getAPINode('GUARDSTAR', { Talent, star })?.guardian_att)
}

/** The row of a beast's talent star. */
export function guardian_talent_row(id: number, star: number) {
  const beast = ApiTool.getAPINode('GUARD', { id })
  return beast && ApiTool.getAPINode('GUARDTFSTAR', { talent: beast.Talent, Talent2: beast.Talent2, star })
}

/** What a colour adds at a level. */
export function guardian_colour_add(type: number, level: number): AttrObject {
  return stepped(ApiTool.getAPINodes('GUARD_COLOR', { type }), level, 'att', { lvkey: 'lv' })
}

/** All that a beast gives while it assists, but for its colours. */
export function get_guardian_add({ id, level, star, talent_star }: Guardian): AttrObject {
  const sums = guardian_level_add(id, level)
  add_to(sums, guardian_star_add(id, star))
  return add_to(sums, mixed(guardian_talent_row(id, talent_star)?.add))
}

function colours_add({ color_lv1, color_lv2, color_lv3 }: Guardian): AttrObject {
  const sums = guardian_colour_add(1, color_lv1)
  add_to(sums, guardian_colour_add(2, color_lv2))
  return add_to(sums, guardian_colour_add(3, color_lv3))
}

/** The beast that assists gives all that it is; the colours of the others count too. */
export function guardians_add(guardians: Many<Guardian> | undefined): AttrObject {
  return sum_of(all_of(guardians), (guardian) => {
    const sums = colours_add(guardian)
    return Number(guardian.is_assist) ? add_to(sums, get_guardian_add(guardian)) : sums
  })
}
