import { oz_log } from '#core/log'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { levels } from '#core/tools/levels'
import { type AttrObject, idOf, keyOf } from '../../attr/keys'
import { round } from '../../attr/numbers'
import { add_attr_prop } from '../../attr/strings'
import { add_to, apiProp, sum_of, total } from './rules'
import { held_treasure_add } from './treasures'

/** A consort, who has a `mid`, or a child. */
export interface Attendant {
  mid?: Cell
  id?: Cell
  meili?: Cell
  charm?: Cell
  shine_star?: number
  shine_talent_star?: number
  mb_inc_charm?: number
  /** An attribute's id. */
  mainAttribute?: Cell
  /** "id_level|id_level", and one "id_value" that replaces its like. */
  sideAttribute?: string
  side_attribute?: string
  skill?: readonly number[]
  skill_level?: readonly number[]
}

export interface Noble {
  noble: number
  level: number
  star?: number
}

/** All who attend one hero, together. */
export interface Attendants {
  /** By attribute id: fractions, and amounts. */
  mainAttribute: AttrObject
  sideAttribute: AttrObject
  noble: Required<Noble>[]
  charm: number
  sum_mb_charm: number
  sum_star: number
  sum_tstar: number
}

const charm_of = ({ meili, charm }: Attendant): number => Math.trunc(Number(meili || charm)) || 0

/** What an attendant's skills add to its main attribute at their levels, in hundredths of a percent. */
const skills_add = ({ skill = [], skill_level = [] }: Attendant): number =>
  skill.reduce((sum, id, slot) => {
    const adds = String(ApiTool.getAPINode('ZINVSKILL', { id })?.main_attribute_add ?? '').split('|')
    return sum + (Number(adds[(skill_level[slot] || 1) - 1]) || 0)
  }, 0)

/** The fraction by which an attendant raises its main attribute: by charm, and by skills. */
export const get_zn_main_attr_val = (attendant: Attendant): number => {
  const by_charm = levels.cal_fd_val(ApiTool.getAPI('BLOOD_CHARM'), charm_of(attendant), 'add', { lvkey: 'charm' })
  return (by_charm + skills_add(attendant)) / 10_000
}

/** Where a side attribute starts at that charm, and what a level adds. */
export function get_attr_val(
  table: 'SIDE_ATTR_ADD',
  att_id: Cell,
  charm: number,
): { init: number; add: number } | undefined {
  const [init, add] = [1, 2].map((type) => {
    const rows = ApiTool.getAPINodes(table, { type, att_id })
    return (rows?.find((row) => row.charm >= charm) ?? rows?.at(-1))?.value
  })
  if (init !== undefined && add !== undefined) return { init, add }
  oz_log(` api miss !!!  table_name is ${table} attr_id is  ${att_id}`, 'error')
  return undefined
}

/** An attendant's side attributes by id. */
export function get_zn_side_attr_val(attendant: Attendant, with_extra = false): AttrObject {
  const values: AttrObject = {}
  if (!attendant.sideAttribute) return values
  for (const entry of attendant.sideAttribute.split('|')) {
    const [id = 0, level = 0] = entry.split('_').map(Number)
    const pair = id ? get_attr_val('SIDE_ATTR_ADD', id, charm_of(attendant)) : undefined
    if (pair) values[id] = round((pair.init + (level || 0) * pair.add) / 100, 2)
  }
  const [id, value] = (with_extra && attendant.side_attribute?.split('_').map(Number)) || []
  if (id) values[id] = value || 0
  return values
}

/** What the stars of her shining portrait add, by attribute id. */
function get_shine_add({ shine_star = 0, shine_talent_star = 0 }: Attendant): AttrObject {
  const stars = apiProp(ApiTool.getAPINode('LIHUISHINESTR', { star: shine_star }))
  const talents = apiProp(ApiTool.getAPINode('LIHUISHINETSTR', { star: shine_talent_star }))
  return Object.fromEntries(Object.entries(add_to({ ...stars }, talents)).map(([key, value]) => [idOf(key), value]))
}

const rounded = (sums: AttrObject, decimals: number): AttrObject =>
  Object.fromEntries(Object.entries(sums).map(([id, value]) => [id, round(value, decimals)]))

export function sum_attendants(
  list: readonly Attendant[],
  noble_of: (attendant: Attendant) => Noble | undefined,
): Attendants {
  const main = sum_of(list, (each) => ({ [Number(each.mainAttribute) || 1]: get_zn_main_attr_val(each) }))
  const side = sum_of(list, (each) => add_to(get_zn_side_attr_val(each, true), get_shine_add(each)))
  const nobles = list.flatMap((each) => noble_of(each) ?? [])
  return {
    mainAttribute: rounded(main, 4),
    sideAttribute: rounded(side, 2),
    noble: nobles.map(({ noble, level, star = 0 }) => ({ noble, level, star })),
    charm: total(list, charm_of),
    sum_mb_charm: total(list, (each) => each.mb_inc_charm),
    sum_star: total(list, (each) => each.shine_star),
    sum_tstar: total(list, (each) => each.shine_talent_star),
  }
}

export function attendants_add({ mainAttribute, sideAttribute, noble }: Partial<Attendants> = {}): AttrObject {
  const sums = add_to(sum_of(noble, held_treasure_add), sideAttribute)
  for (const [id, fraction] of Object.entries(mainAttribute ?? {})) add_attr_prop(sums, `${keyOf(id)}_mul`, fraction)
  return sums
}
