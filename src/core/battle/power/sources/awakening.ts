/*
 * Turns a hero's skins, keepsakes, heirlooms, awakened forms and nine words into attribute sums
 * read from the game tables. The sources don't depend on one another, and no state is kept here
 * between calls: a caller passes ids and levels, rows are looked up through ApiTool, and their
 * cells are added up under attribute names. A row that isn't found adds nothing instead of
 * failing. Order matters in two places: skin refinement works on sums already gathered, and the
 * loops over the nine words stop early, so they rely on the order of the table rows.
 */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { stars } from '#core/tools/stars'
import { type AttrObject, isAttribute, keyOf } from '../../attr/keys'
import { round } from '../../attr/numbers'
import { add_attr_prop } from '../../attr/strings'
import { get_hero_type, get_keepsake, get_talent } from '../../lookup'
import type { Many } from '../records'
import { type Adds, achieved, add_to, all_of, attributes, entries, plus_percent, stepped } from './rules'

export interface Skin {
  image_id: Cell
  level?: number
  advance?: number
  refine?: number
}

/** What a skin adds: with `dt` to its hero, with `all` to every hero. The keys are the names of the tables' columns. */
export function imageAttrAdd({ image_id, level, advance, refine }: Skin, { dt = false, all = false } = {}): AttrObject {
  const sums: AttrObject = {}
  const skin = ApiTool.getAPINode('SKIN', { id: image_id })
  if (!skin) return sums
  const place = get_hero_type(skin.hero_id) - 1
  const Talent = get_talent(skin.hero_id)
  const add = (row: Readonly<Record<string, Cell>> | undefined, raises = false): void => {
    for (const column in row) {
      // Columns with `_ALL` need `all`, the others need `dt`. Since both default to false, a call
      // without options returns nothing. Stripping the two suffixes must leave an attribute name,
      // which keeps out columns such as ids.
      if (!(column.includes('_ALL') ? all : dt) || !isAttribute(column.replace('_PCT', '').replace('_ALL', '')))
        continue
      const parts = String(row[column]).split('|')
      // A cell holds one value for all hero types or one for each: "10|20|30" gives type 2 the 20,
      // while a plain "10" gives it 10. An explicit "0" is kept and then skipped below.
      const value = Number(parts[place] || parts[0])
      if (!(value > 0)) continue
      const raised = column.replace('_PCT', '')
      // In a refinement row, an `_ALL_PCT` column isn't stored but multiplies the sum under the
      // same name without `_PCT`: 200 with 10 becomes 220. Without such a sum it does nothing.
      if (!raises || !column.includes('_ALL_PCT')) add_attr_prop(sums, column, value)
      else if (sums[raised]) sums[raised] *= 1 + value / 100
    }
  }
  add(skin)
  if (level && skin.debris) add(ApiTool.getAPINode('SKINLEVEL', { level, Talent }))
  if (advance) add(ApiTool.getAPINode('SKINADVANCE', { quality: advance, Talent }))
  // Has to come last, because its percentages raise only what the rows before it have put into
  // `sums`.
  if (refine) add(ApiTool.getAPINode('SKINREFINE', { quality: refine, Talent }), true)
  return sums
}

export interface Keepsake {
  keepsake_id?: number
  hero_id: Cell
  star: number
  level: number
  refining?: number
  talent_star?: number
  /** Refined seat > the attributes that it has. */
  add_pro?: Readonly<Record<string, AttrObject>>
}

/** What a keepsake has by itself. */
export function get_keepsake_attr({ keepsake_id, star = 1, level = 0 }: Partial<Keepsake> = {}): AttrObject {
  const sums: AttrObject = {}
  const row = keepsake_id ? get_keepsake(keepsake_id) : undefined
  for (const place of [1, 2, 3, 4] as const) {
    const [id, base = '', each = 0] = String(row?.[`addtype_${place}`] ?? '').split('|')
    // A cell is "id|base|each", so "1|100|20" at star 3 gives 100 + 2 * 20 = 140. A base listed by
    // star, as in "1|100#120#150", makes the first sum NaN, and the third entry, 150, is taken
    // instead.
    const value = Number(base) + (star - 1) * Number(each) || Number(base.split('#')[star - 1])
    if (Number(id) && value) add_attr_prop(sums, keyOf(Number(id)), value * level)
  }
  return sums
}

/** The achievements of all keepsakes, by their levels and stars together. */
export function keepsake_master_attr(tlevel: number, star: number) {
  // Goals of type 2 are measured by stars and give PVP_DMG, those of type 1 by levels and give
  // PVE_DMG; other types are never reached.
  const reached = achieved(
    tlevel || star ? ApiTool.getAPI('KEEPSAKE_ACHIEVEMENT') : [],
    ({ type, num }) => (type === 2 ? num <= star : type === 1 && num <= tlevel),
    ({ type, PVP_DMG, PVE_DMG }): AttrObject => (type === 2 ? { PVP_DMG } : { PVE_DMG }),
  )
  return { ...reached, star, tlevel }
}

export interface Heirloom {
  hl_id: number
  level: number
}

export function get_heirloom_add(heirlooms: Many<Heirloom> | undefined): AttrObject {
  const sums: AttrObject = {}
  for (const { hl_id, level } of all_of(heirlooms)) {
    const row = ApiTool.getAPINode('CHUANCHENG', { id: hl_id })
    add_to(sums, attributes(row?.att), level)
    // Table values are for one level, so 5 at level 10 adds 50, kept apart under a `_pvp` key.
    for (const { attr, value } of entries(row?.att_pvp)) if (value) add_attr_prop(sums, `${attr}_pvp`, value * level)
  }
  return sums
}

export interface WornForm {
  form: number
  star: number
  status?: number
  /**
   * Levels of the skill shared by heroes of the same talent, and of the hero's own skill.
   */
  skill1?: number
  skill2?: number
  shengM?: number
}

/** Percent that a level table of skills adds to a form's attributes: of its last row that is reached, for each level. */
const skill_percent = (rows: readonly Row<'CSJX_SKILL'>[] | undefined, level = 0): number =>
  (Number(level) || 0) * (rows?.findLast((row) => row.level <= Number(level))?.passive ?? 0)

const star_row = ({ form: type, star }: WornForm, mid: number): Row<'CSJX_STAR'> | undefined =>
  ApiTool.getAPINode('CSJX_STAR', { star, type, talent: stars.get_cs_talent(type, mid) })

/** What the stars of an awakened form give its hero in battle. */
export const awakening_battle_add = (worn: WornForm, mid: number): Adds => attributes(star_row(worn, mid)?.battle_add)

/** What an awakened form adds to its hero's attributes. */
export function get_csjx_add(worn: WornForm, mid = 0): AttrObject {
  const { form, skill1, skill2 } = worn
  const talent = stars.get_cs_talent(form, mid)
  const common = ApiTool.getAPINodes('CSJX_SKILL', { type: form, skill_id: 1, talent })
  const own = ApiTool.getAPINodes('CSJX_SKILL', { hero_id: mid, type: form, skill_id: 2 })
  // Both percentages are summed before they are applied. A skill at level 12 whose last reached
  // row has 3 gives 36; with 4 from the other, the form gets 40 percent.
  return plus_percent(attributes(star_row(worn, mid)?.add), skill_percent(common, skill1) + skill_percent(own, skill2))
}

/** What the holiness of a form adds to its hero. */
export function holiness_add({ form: type, shengM }: WornForm, mid: number): AttrObject {
  if (!shengM) return {}
  const key = { hero_type: get_hero_type(mid), type, talent: stars.get_cs_talent(type, mid) }
  return stepped(ApiTool.getAPINodes('HEROAWAKEHOLINESS', key), shengM)
}

/** A word of the nine is complete at this level. */
const COMPLETE = 6
const PERCENT = 2
const AMOUNT = 3

type Bonus = Row<'JIUZIKAIQI'> | Row<'JIUZIKAIQI2'>

/**
 * Kind 2 turns 5 into 0.05 under `_mul`, kind 3 keeps 5 under `_add`, and any other kind keeps the
 * bare key.
 */
const bonus_of = ({ leixing, extra_add_type: key }: Bonus, amount: number) =>
  leixing === PERCENT
    ? { type: `${key}_mul`, add: amount / 100 }
    : { type: leixing === AMOUNT ? `${key}_add` : key, add: amount }
/**
 * Talent 5 gives 3; talents up to 3 give 1.
 */
const stage_factor = (mid: number): number => Math.max(get_talent(mid) - 2, 1)

/** The bonus that a word of a stage opens, to be shown. */
export function jiuzi_kaiqi(
  stage: number,
  jiuzi: number,
  mid: number,
): { api: Bonus; add: number; type: string } | undefined {
  // Only words other than 0 in stage 1 have a bonus of the hero's own; the rest come from the
  // common table, scaled by talent.
  const common = stage > 1 || jiuzi === 0
  const api = common
    ? ApiTool.getAPINode('JIUZIKAIQI2', { advance_type: stage, jiuzi })
    : ApiTool.getAPINode('JIUZIKAIQI', { hero_id: mid, jiuzi })
  return api && { api, ...bonus_of(api, common ? round(api.extra_add_num * stage_factor(mid), 2) : api.extra_add_num) }
}

/** What the nine words add, at a stage counted from 1 and with these levels in it. */
export function get_hero_jiuzi2(stage: number, words: readonly number[], mid: number): AttrObject {
  const sums: AttrObject = {}
  const level_of = (word: number): number => Number(words[word - 1]) || 0
  const open = (row: Bonus, factor: number): void => {
    const { type, add } = bonus_of(row, row.extra_add_num * factor)
    if (row.leixing === PERCENT || row.leixing === AMOUNT) add_attr_prop(sums, type, add)
  }
  const talent = get_talent(mid)
  for (const row of ApiTool.getAPINodes('JIUZIADD', { Talent: talent > 3 ? talent : 1 }) ?? []) {
    // Rows must be sorted by stage, since the first later one ends the loop.
    if (row.advance_type > stage) break
    // Stages already passed count as complete, whatever `words` says; its levels belong to the
    // current stage alone.
    const level = row.advance_type < stage ? COMPLETE : level_of(row.type)
    const add = (key: string, base: number, growth: number): void => {
      // Level 1 gives the base alone: base 100 with growth 20 makes 160 at level 4. Level 0 adds
      // nothing.
      if (level && key) add_attr_prop(sums, `${key}_add`, Number(base) + (level - 1) * growth)
    }
    add(row.EffectType1, row.EffectValue1, row.GrowthValue1)
    add(row.EffectType2, row.EffectValue2, row.GrowthValue2)
    add(row.EffectType3, row.EffectValue3, row.GrowthValue3)
  }
  for (const row of ApiTool.getAPINodes('JIUZIKAIQI', { hero_id: mid }) ?? [])
    if (stage > 1 || level_of(row.jiuzi) >= COMPLETE) open(row, 1)
  for (const row of stage > 1 ? ApiTool.getAPI('JIUZIKAIQI2') : []) {
    // A row for word 0 opens as soon as its stage is reached. The first incomplete word of the
    // current stage ends the loop, so complete words in later rows stay closed.
    if (row.advance_type > stage || (row.advance_type === stage && row.jiuzi && level_of(row.jiuzi) < COMPLETE)) break
    open(row, stage_factor(mid))
  }
  return sums
}
