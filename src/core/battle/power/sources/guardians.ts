import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import type { Many } from '../records'
import { type GuardianKeeper, guardian_effects_add, looks_in } from './guardian_effects'
import { type Adds, add_to, all_of, attributes, HEROES, mixed, stepped, sum_of } from './rules'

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
  /** Levels of its secret skills, by their id. */
  secret_level?: Readonly<Record<string, number>>
  secret_advance?: Readonly<Record<string, number>>
  /** The colour in which it is shown. */
  is_use?: number
}

/** What guardian beasts wear and carry, as far as it makes their side stronger. */
export interface GuardianGear {
  beast_cloth_info?: Many<{ cloth_id: number; beast_id: number; level: number }>
  beast_eqiup_infos?: Many<{ beast_id: number; equip_id: number; level: number; advance: number }>
  /** Forms of their weapon, with the unlocked looks of each joined by "#". */
  beastHuanhuaData?: Many<{ huanhua_id: number; level: number; unlock_yihua: string; is_assist?: number }>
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
  return stepped(ApiTool.getAPINodes('GUARD_COLOR', { type }), level, 'att')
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

function secrets_add({ secret_level }: Guardian): AttrObject {
  return sum_of(Object.entries(secret_level ?? {}), ([id, level]) =>
    add_to({}, attributes(ApiTool.getAPINode('GUARDIAN_SKILL', { id })?.add), level),
  )
}

/** The beast that assists gives all that it is; colours and secret skills of the others count too. */
export function guardians_add(guardians: Many<Guardian> | undefined): AttrObject {
  return sum_of(all_of(guardians), (guardian) => {
    const sums = add_to(colours_add(guardian), secrets_add(guardian))
    return Number(guardian.is_assist) ? add_to(sums, get_guardian_add(guardian)) : sums
  })
}

/** What a piece of clothing adds at a level. */
export function get_guard_cloth_lv(id: number, level: number): AttrObject {
  const quality = ApiTool.getAPINode('GUARDCLOTH', { id })?.quality ?? 0
  return stepped(ApiTool.getAPINodes('GUARDCLOTHLV', { quality }), level)
}

/** What a piece of equipment adds: its level amounts, its advance percent. */
export function guard_equip_add(guardian_equip_id: number, level: number, advance: number, kind = HEROES): AttrObject {
  const rows = ApiTool.getAPINodes('BEAST_EQUIP_LVL', { guardian_equip_id })
  const sums = stepped(rows, level, kind === HEROES ? 'hero_add' : 'elf_add')
  const percents = attributes(ApiTool.getAPINode('BEAST_EQUIP_ADVANCE', { guardian_equip_id, advance })?.advance_add)
  for (const [key, percent] of Object.entries(percents)) sums[`${key}_mul`] = percent / 100
  return sums
}

/** What a form of the weapon adds, with its unlocked looks. */
export function weapon_form_add(huanhua_id: number, level: number, looks: string, kind = HEROES): AttrObject {
  const sums = stepped(ApiTool.getAPINodes('GUARDIAN_HUANHUA_LEVEL', { huanhua_id }), level)
  const of_looks = sum_of(looks_in(looks), (id) => {
    const look = ApiTool.getAPINode('DUARDIANYIHUA', { id })
    return attributes(kind === HEROES ? look?.add_sum : look?.elf_add_sum)
  })
  return add_to(sums, of_looks)
}

export function guardian_gear_add(gear: GuardianKeeper, kind = HEROES): AttrObject {
  const sums = sum_of(gear.beast_cloth_info, ({ cloth_id, level }) => get_guard_cloth_lv(cloth_id, level))
  const equipment = sum_of(gear.beast_eqiup_infos, ({ equip_id, level, advance }) =>
    guard_equip_add(equip_id, level, advance, kind),
  )
  const forms = sum_of(gear.beastHuanhuaData, ({ huanhua_id, level, unlock_yihua }) =>
    weapon_form_add(huanhua_id, level, unlock_yihua, kind),
  )
  return add_to(add_to(add_to(sums, equipment), forms), guardian_effects_add(gear))
}
