import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { levels } from '#core/tools/levels'
import { type AttrObject, attrAll } from '../../attr/keys'
import { round } from '../../attr/numbers'
import type { battle_mode } from '../../battle_mode'
import { counts_in } from '../../modes'
import { room_setting } from '../../room_settings'
import type { Many } from '../records'
import { type Adds, add_to, all_of, attributes, HEROES, mixed, plus_percent, stepped, sum_of, total } from './rules'

/** What can come with a lineup: 1 for the one that does. */
interface Companion {
  is_assist?: number
}

export interface UnrealBeast extends Companion {
  unreal_beast_id: number
  level?: number
  star?: number
  talent_star?: number
  hl_advance?: number
}

/** What a beast's advance adds: part 1 its attributes, 2 those of its skill; 3 is the skill's effect. */
export function get_space_beast_hl2(beast: UnrealBeast, part?: 1 | 2): Adds
export function get_space_beast_hl2(beast: UnrealBeast, part: 3): string | undefined
export function get_space_beast_hl2({ unreal_beast_id: id, hl_advance: level }: UnrealBeast, part = 1) {
  const Talent1 = ApiTool.getAPINode('UNREALBEAST', { id })?.Talent1
  const row = level === undefined ? undefined : ApiTool.getAPINode('UNREALBEASTADVANCE', { Talent1, level })
  return part === 3 ? row?.skill2 : attributes(part === 1 ? row?.hl_add : row?.skill1)
}

/** What the talent stars of a beast bring; nothing before the first. */
export function beast_talent_row({
  unreal_beast_id: id,
  talent_star: star,
}: Pick<UnrealBeast, 'unreal_beast_id' | 'talent_star'>) {
  const talent = ApiTool.getAPINode('UNREALBEAST', { id })?.Talent
  return star ? ApiTool.getAPINode('UNREALBEASTTALENTSTAR', { talent, star }) : undefined
}

/** What the talent stars of a beast add to its attributes, in percent. */
export const beast_talent_add = (beast: UnrealBeast): Adds => attributes(beast_talent_row(beast)?.add)

/** And what they bring its whole side in battle, in percent. */
export const beast_battle_add = (beast: Pick<UnrealBeast, 'unreal_beast_id' | 'talent_star'>): Adds =>
  attributes(beast_talent_row(beast)?.battle_add)

/** How far the star of a beast raises its attributes, in percent. */
export const beast_star_add = ({ unreal_beast_id: id, star = 0 }: UnrealBeast): number =>
  Math.max(0, Number(ApiTool.getAPINode('UNREALBEAST', { id })?.star_add?.split('@')[star - 1] ?? 100) - 100)

/** A beast's level, raised by its stars, and its advance. */
export function unreal_beast_add(beast: UnrealBeast): AttrObject {
  if (!beast.level) return add_to({}, get_space_beast_hl2(beast))
  const sums = stepped(ApiTool.getAPINodes('UNREALBEASTLEVEL', { unreal_beast_id: beast.unreal_beast_id }), beast.level)
  const star = beast_star_add(beast)
  const talent = beast_talent_add(beast)
  for (const key of Object.keys(sums))
    sums[key] = Math.round(((sums[key] ?? 0) * (100 + star + (talent[key] ?? 0))) / 100)
  return add_to(sums, get_space_beast_hl2(beast))
}

/** A requirement of the beasts' bonds: the level or talent star of each named beast. */
const needs_of = (value: Cell): [id: string, need: number][] =>
  String(value)
    .split('|')
    .map((entry) => {
      const [id = '', need = 0] = entry.split('#')
      return [id, Number(need)]
    })

/** The level and the talent star of each beast of a side, by its id: by them go the bonds. */
export type GrownBeasts = Readonly<Record<string, { level: number; tstar: number }>>

export const get_beast_hl = (beasts: Many<UnrealBeast> | undefined): GrownBeasts =>
  Object.fromEntries(
    all_of(beasts).map(({ unreal_beast_id, level = 0, talent_star = 0 }) => [
      unreal_beast_id,
      { level, tstar: talent_star },
    ]),
  )

/** The bonds of a kind, each with whether it is reached: one that is not closes all behind it. 1 levels, 2 talent stars. */
export function beast_bonds(beasts: GrownBeasts, type: 1 | 2) {
  const figure = (id: string): number => Number(type === 1 ? beasts[id]?.level : beasts[id]?.tstar) || 0
  let reached = true
  return (ApiTool.getAPINodes('UNREALBEASTHL', { type }) ?? []).map(({ value, effect }) => {
    const needs = needs_of(value)
    reached &&= needs.every(([id, need]) => figure(id) >= need)
    return { needs, effect, reached }
  })
}

/** What the bonds let the assisting beast do: one more strike by the strongest hero, how often, and how hard. */
export function beast_bond_effects(beasts: GrownBeasts) {
  const effects: Record<string, number> = {}
  for (const bond of [...beast_bonds(beasts, 1), ...beast_bonds(beasts, 2)])
    if (bond.reached) Object.assign(effects, Object.fromEntries(needs_of(bond.effect)))
  const { 1: gailv = 0, 2: shenwei = 0, 3: num = 0 } = effects
  return { gailv, shenwei, num }
}

export interface UnrealHero extends Companion {
  hero_id: number
  level: number
  advance?: number
}

export function get_uhero_add({ hero_id, level, advance }: UnrealHero, kind = HEROES): AttrObject {
  const sums = stepped(ApiTool.getAPINodes('UNREALHEROLV', { hero_id }), level, kind === HEROES ? 'add' : 'elf_add')
  return plus_percent(
    sums,
    advance && ApiTool.getAPINode('UNREALHEROAD', { level: advance, unreal_hero: hero_id })?.add,
  )
}

/** The bonds of all unreal heroes, by their levels together; each raises what they add by so many percent. */
export function hero_bonds(heroes: Many<UnrealHero> | undefined) {
  const level = total(all_of(heroes), (hero) => hero.level)
  const rows = ApiTool.getAPINodes('UNREALBEASTHL', { type: 3 }) ?? []
  return rows.map(({ value, effect }) => ({
    need: Number(value),
    percent: Number(effect),
    reached: level >= Number(value),
  }))
}

export function unreal_heroes_add(heroes: Many<UnrealHero> | undefined, kind = HEROES): AttrObject {
  const all = all_of(heroes)
  if (!all.length) return {}
  const percent = hero_bonds(all).findLast(({ reached }) => reached)?.percent
  return plus_percent(
    sum_of(all, (each) => get_uhero_add(each, kind)),
    percent,
  )
}

export interface ClothPet extends Companion {
  pet_id: number
  level: number
  grace_unlock?: number
}

/** What a pet adds to all heroes. Once it is favoured, it counts as some levels higher. */
export function cal_pet_add({ pet_id, level, grace_unlock }: ClothPet): AttrObject {
  if (!level) return {}
  const more = grace_unlock ? (ApiTool.getAPINode('CATMAIN', { id: pet_id })?.level_add ?? 0) : 0
  return stepped(ApiTool.getAPINodes('CATLEVEL', { pet_id }), level + more)
}

/** The wing of space counts against monsters only, in percent. */
export function wing_pve_add(level = 0): Adds {
  if (!level) return {}
  const percents = stepped(ApiTool.getAPINodes('CLOTHSPACELEVEL', { cloth_type: OZ_COMMON.SWING }), level, 'pve_add')
  return Object.fromEntries(Object.entries(percents).map(([key, percent]) => [`${key}#pve_mul`, percent / 100]))
}

export interface Sacred extends Companion {
  sacred_id: number
  level: number
  /** Ids joined by "|", and the one in which it is shown. */
  skin?: string
  use_skin?: number
}

const column_of = (kind: number) => (kind === HEROES ? 'hero_add' : 'elf_add')

export function get_shengqi_add({ sacred_id, level, skin }: Sacred, kind = HEROES): AttrObject {
  const rows = ApiTool.getAPINodes('SPACEWEAPONHALLOWSLV', { space_weapon_hallows_id: sacred_id })
  const shown = sum_of(String(skin ?? '').split('|'), (id) =>
    attributes(ApiTool.getAPINode('SPACEWEAPONHALLOWSSHOW', { id })?.[`show_${column_of(kind)}`]),
  )
  return add_to(stepped(rows, level, column_of(kind)), shown)
}

export interface Domain {
  level?: number
  advance?: number
}

const domain_add =
  (name: 'SPACESHENGYU' | 'ZDSPACESHENGYU') =>
  ({ level = 0, advance = 1 }: Domain = {}, kind = HEROES): AttrObject => {
    if (!level) return {}
    const sums = stepped(ApiTool.getAPI(`${name}LEVEL`), level, column_of(kind))
    return plus_percent(sums, ApiTool.getAPINode(`${name}ADVANCE`, { advance })?.advance_add)
  }
export const get_shengyu_add = domain_add('SPACESHENGYU')
export const get_zdshengyu_add = domain_add('ZDSPACESHENGYU')

/** The row of a suit's skill at an advance. */
export function get_cloth_advance(suit: number, advance: number, skill_type: number) {
  const talent = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: suit })?.talent ?? 0
  return (
    ApiTool.getAPINode('CLOTHSPACEADVANCE', { advance, skill_type, talent }) ??
    ApiTool.getAPINode('CLOTHSPACEADVANCE', { advance, skill_type })
  )
}

/** The fire heart at a level: what it adds, what the next level costs (`reduce`), and what all that remain do (`need`). */
export function hx_cloth_add(level: number) {
  const rows = ApiTool.getAPI('CLOTH_HX_LEVEL')
  const band = levels.get_api(rows, level)
  const battle_add = stepped(rows, level, 'battle_add').DBF ?? 0
  return {
    hero_add: stepped(rows, level, 'hero_add'),
    battle_add,
    battle_add_next: battle_add + (attributes(band?.battle_add).DBF ?? 0),
    reduce: awards.get_award(band?.cost)[0]?.num,
    need: (awards.get_award(rows.at(-1)?.cost_sum)[0]?.num ?? 0) - (levels.cal_fd_cost(rows, level)[0]?.num ?? 0),
  }
}

export interface BattleClothes {
  suit_id?: number
  mask_id?: Cell
  level?: number
  refine_level?: number
  huoxin_level?: number
}

export function zd_cloth_add({ level, refine_level, huoxin_level }: BattleClothes = {}): AttrObject {
  if (!level) return {}
  const sums = { ...attributes(ApiTool.getAPINode('CLOTHINS', { level })?.att) }
  const refined = attributes(ApiTool.getAPINode('CUSTOMADVANCE', { type: refine_level || 1 })?.att)
  for (const [key, value] of Object.entries(sums))
    if (refined[key]) sums[key] = round(value * (1 + refined[key] / 10_000), 2)
  return huoxin_level ? add_to(sums, stepped(ApiTool.getAPI('CLOTH_HX_LEVEL'), huoxin_level, 'hero_add')) : sums
}

export interface Officers {
  gj_level?: number
  morale_lv?: number
  evil?: number
}

export function get_jtuan_lv({ gj_level = 0, morale_lv = 0 }: Officers = {}, kind = HEROES): AttrObject {
  if (gj_level < 1) return {}
  const column = kind === HEROES ? 'add_hero' : 'add_elf'
  const sums = stepped(ApiTool.getAPI('TRAINOFFICERS'), gj_level, column, { lvkey: 'level_max' })
  return plus_percent(sums, morale_lv && levels.cal_fd_val(ApiTool.getAPI('TRAIN_MORALE'), morale_lv, 'add'))
}

/** The army that has turned to evil helps heroes and spirits alike. */
export const get_evil_add = ({ evil }: Officers = {}): AttrObject => ({
  ...mixed(ApiTool.getAPINode('HUANGYUARMYEVIL', { stage: evil ?? 0 })?.add),
})

/** The activities of the three kinds of group battle. */
const GROUP_BATTLES = [242, 297, 529] as const

/** What a lineup's power is worth in a group battle; in the third kind also mana. */
export function group_battle_add(zl: number, kind: 0 | 1 | 2): AttrObject {
  const rows = ApiTool.getAPINodes('ACTZUDUIADD', { act_id: GROUP_BATTLES[kind] }) ?? []
  const place = rows.findIndex(({ max_value }) => zl < max_value)
  const band = rows[place]
  const passed = place < 0 ? rows.at(-1) : rows[place - 1]
  const sums = { ...attributes((passed ?? band)?.add_sum) }
  if (band && passed) {
    const step = (band.max_value - band.min_value) / band.num
    add_to(sums, attributes(passed.add), Math.floor((zl - band.min_value) / step))
  }
  if (kind < 2) return sums
  const [power = 1, mana = 0] = room_setting('act_zudui_cmwd1').split('#').map(Number)
  return { ...sums, mp: Math.floor((zl * mana) / power) }
}

/** A weapon of space as its lineup carries it. */
export interface CarriedWeapon {
  level?: number
  /** Row of SPACEWEAPONARTISAN > what has been rolled. */
  addition?: Readonly<Record<string, { value: number }>>
  score?: number
  other_score?: number
  gm_add_score?: number
}

/** From this kind on an addition counts everywhere, before it in the battles that it names. */
export const EVERYWHERE = 999

/** What a weapon gives each hero of its lineup in battle; "_mul" stands behind fractions. */
export function weapon_battle_add({ level = 0, addition = {} }: CarriedWeapon, mode: battle_mode): AttrObject {
  const sums = { ...attributes(ApiTool.getAPINode('SPACEWEAPONADD', { level })?.add) }
  for (const [id, { value }] of Object.entries(addition)) {
    const row = ApiTool.getAPINode('SPACEWEAPONARTISAN', { id: Number(id) })
    if (!row || (row.add_type < EVERYWHERE && !counts_in(mode, Lang.spaceweapon88?.[row.add_type - 1] ?? ''))) continue
    for (const key of row.effect === 'wear' ? attrAll : [row.effect])
      add_to(sums, row.percentage ? { [`${key}_mul`]: Number(value) / 100 } : { [key]: Number(value) })
  }
  return sums
}

/** By how many percent its costume's strikes are stronger. */
export const weapon_space_add = ({ level = 0 }: CarriedWeapon = {}): number =>
  ApiTool.getAPINode('SPACEWEAPONADD', { level })?.space_add ?? 0

/** What the weapon of a lineup is worth: of its own, by its enchantment, and by those that are linked into it. */
export const weapon_score = (weapon: CarriedWeapon): number =>
  [weapon.score, weapon.other_score, weapon.gm_add_score].reduce<number>((sum, part) => sum + (Number(part) || 0), 0)
