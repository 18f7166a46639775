import { oz_log } from '#core/log'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { levels } from '#core/tools/levels'
import { type AttrObject, idOf } from '../../attr/keys'
import { mulProp } from '../../attr/numbers'
import { type AttrEntry, add_attr_prop } from '../../attr/strings'
import { type Adds, attributes, entries, mixed, plus_percent, stepped, with_bonus } from './rules'

function missing(what: string, id: Cell): undefined {
  oz_log(`no ${what} info${id}`)
}

export interface Fruit {
  fruit_id: number
  fruit_level: number
  refining?: number
}

export function get_fruit({ fruit_id, fruit_level }: Fruit): { hero: Adds; elf: Adds } | undefined {
  const fruit = ApiTool.getAPINode('FRUIT', { id: fruit_id })
  if (!fruit) return missing('fruit', fruit_id)
  const row = ApiTool.getAPINode('FRUITLV', { level_type: fruit.level_type, level: fruit_level })
  return row ? { hero: attributes(row.hero_att_all), elf: attributes(row.elf_att) } : missing('fruitlv', fruit_level)
}

/** What a refined fruit lends at each of its tiers: "attribute#percentage" joined by "|". */
export function fruit_loans({ advance_effect }: Pick<Row<'FRUIT'>, 'advance_effect'>): string[] {
  const tiers = advance_effect.split('@')
  // A bare percentage is of the attribute that opens its list, else of the one that opens the first tier's.
  const opening = (tier = ''): string | undefined => /^(\w+)#/.exec(tier)?.[1]
  return tiers.map((tier) => {
    const attribute = opening(tier) ?? opening(tiers[0]) ?? ''
    return tier
      .split('|')
      .map((loan) => (loan && !loan.includes('#') ? `${attribute}#${loan}` : loan))
      .join('|')
  })
}

export interface Artifact {
  artifact_id: number
  level?: number
  artifact_level?: number
  /** Its advance, and those of its elements by kind of battle. */
  ds_level?: number
  element_advance?: Readonly<Record<number, number>>
}

/** From this level on the artifact's table of percentages is shown. */
const PERCENT_FROM = 300

const level_of = ({ level, artifact_level }: Artifact): number => level ?? artifact_level ?? 0
const level_rows = ({ artifact_id }: Artifact) => ApiTool.getAPINodes('HEROARTIFACTLEVEL', { artifact_id })
function percentages(artifact: Artifact): Adds {
  const rows = ApiTool.getAPINodes('HEROARTIFACTLEVELADD', { artifact_id: artifact.artifact_id }) ?? []
  return attributes(levels.get_api(rows, level_of(artifact))?.add)
}
const as_entries = (sums: Adds, type: 0 | 1): AttrEntry[] =>
  Object.entries(sums).map(([attr, value]) => ({ attr, att_id: idOf(attr) ?? 0, value, type, per: type === 1 }))

/** All that an artifact adds: of itself, by its level, by its advance. */
export function get_artifact_add(artifact: Artifact): AttrEntry[] {
  const { artifact_id, ds_level: stage } = artifact
  const main = ApiTool.getAPINode('HEROARTIFACTMAIN', { id: artifact_id })
  if (!main) return []
  return [
    ...entries(main.add),
    ...as_entries(stepped(level_rows(artifact), level_of(artifact)), 0),
    ...as_entries(percentages(artifact), 1),
    ...(stage ? entries(ApiTool.getAPINode('HEROACTIFACTADVANCE', { artifact_id, stage })?.add) : []),
  ]
}

/** An artifact's own attributes at its level: `add1` their amounts, `add2` their percentages. */
export function get_artifact(artifact: Artifact): { add1: AttrObject; add2: AttrObject } | undefined {
  const id = artifact.artifact_id
  const level = level_of(artifact)
  const main = ApiTool.getAPINode('HEROARTIFACTMAIN', { id })
  if (!main) return missing('artifact', id)
  if (!levels.get_api(level_rows(artifact) ?? [], level)) return missing('artifactlv', id)
  const amounts: AttrObject = {}
  const percents: AttrObject = {}
  for (const { attr, value, per } of entries(main.add)) add_attr_prop(per ? percents : amounts, attr, value)
  const plus = (base: Adds, more: Adds): AttrObject =>
    Object.fromEntries(Object.keys(amounts).map((key) => [key, (base[key] ?? 0) + (more[key] ?? 0)]))
  return {
    add1: plus(amounts, stepped(level_rows(artifact), level)),
    add2: plus(percents, level < PERCENT_FROM ? {} : percentages(artifact)),
  }
}

/** A combat art, a piece of joint gear, or a spirit's weapon. */
export interface Piece {
  id: number
  level: number
  star?: number
  talent_star?: number
  /** Of joint gear: the level of its spirit link, and its place in the lineup. */
  yunling?: number
  slot?: number
  /** Who has it: the kind of a hero, the record id of a spirit. */
  mid?: Cell
}

export function get_zf_add(zhanfa_id: number, level: number, star = 0): AttrObject {
  const bonus = star > 0 ? ApiTool.getAPINode('ZHANFATFSTAR', { zhanfa_id, star })?.add : ''
  return with_bonus(stepped(ApiTool.getAPINodes('ZHANFALV', { zhanfa_id }), level), bonus)
}

export function get_hj_add(heji_id: number, level: number, star = 0, link = 0): AttrObject {
  const yunling_quality = ApiTool.getAPINode('HJMAIN', { id: heji_id })?.quality ?? 0
  const by_star = star > 0 ? Number(ApiTool.getAPINode('HJSTAR', { heji_id, star })?.star_add) || 0 : 0
  const by_link = link > 0 ? levels.cal_fd_val(ApiTool.getAPINodes('HJYL', { yunling_quality }) ?? [], link, 'add') : 0
  return plus_percent(stepped(ApiTool.getAPINodes('HJLV', { heji_id }), level), by_star + by_link)
}

/** What its talent stars give all heroes, everywhere and in battle: percentages. */
const joint_talent = ({ id: heji_id, talent_star: star }: Piece) =>
  star ? ApiTool.getAPINode('HJTALENTSTAR', { heji_id, star }) : undefined
export const joint_talent_add = (piece: Piece): Adds => mixed(joint_talent(piece)?.add)
export const joint_battle_add = (piece: Piece): Adds => mixed(joint_talent(piece)?.battle_add)

export function get_yq_add2({ id, level, talent_star: star }: Piece): AttrObject {
  const talent = ApiTool.getAPINode('ELFWEAPONMAIN', { id })?.talent ?? 0
  const bonus = star ? ApiTool.getAPINode('ELFWEAPONTALENTSTAR', { talent, star })?.add : ''
  return with_bonus(stepped(ApiTool.getAPINodes('ELFWEAPONLEVEL', { talent }), level), bonus)
}

export interface HeirSkill {
  /** Its kind, and its slot on the hero. */
  type?: number
  pos?: number
  level: number
  shine?: number
  advance?: number
}

export function get_ccskill_add({ level, shine = 0, advance = 1 }: HeirSkill): AttrObject {
  const by_glory = shine > 0 ? Number(ApiTool.getAPINode('CCGLORY', { id: shine })?.add) || 0 : 0
  const by_advance = advance > 1 ? Number(ApiTool.getAPINode('CCJJ', { id: advance })?.add) || 0 : 0
  return mulProp({ ...attributes(ApiTool.getAPINode('CCSKILLADD', { level })?.att) }, 1 + (by_glory + by_advance) / 100)
}
