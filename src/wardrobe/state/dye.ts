/*
 * Works out the dyes of a cloth from its record and the tables, and how far material carries one
 * of them. dyes_of makes a new value for each colour of the cloth, with one curve for them all.
 * material_for and feed_dye reckon on such a value and leave it as it is: what feed_dye returns is
 * a forecast of cost, experience and level.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { stepped } from '#core/battle/power/sources/rules'
import { in_stock, item, sum } from '#core/growth/cost'
import { by_exp_segments, type Curve, type Feed } from '#core/growth/curve'
import type { Reach } from '#core/growth/ladder'
import { color_mode } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { ids_in, space2id } from './outfit'
import type { ClothRecord } from './records'

const NO_TALENT = 100

/** One dye of a cloth. It is filled up to the experience of level 1, activated, and then levelled. */
export interface Dye {
  cloth_id: number
  colorid: number
  mode: color_mode
  /** 0 until it is activated. */
  level: number
  exp: number
  filled: boolean
  curve: Curve
  feed: Feed
}

function level_rows(cloth_id: number) {
  const talent = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: space2id(cloth_id) })?.talent ?? NO_TALENT
  const own = ApiTool.getAPINodes('CLOTHCOLORLEVEL', { talent })
  // An empty list counts as none: a talent without rows of its own takes the whole table.
  return own?.length ? own : (ApiTool.getAPI('CLOTHCOLORLEVEL') ?? [])
}

export const dye_adds = (cloth_id: number, level: number): AttrObject => stepped(level_rows(cloth_id), level)

export const is_dyeable = ({ cloth_id }: { cloth_id: number }): boolean =>
  !!ApiTool.getAPINode('CLOTHCOLOR', { cloth: cloth_id })

export function dyes_of(record: ClothRecord): Dye[] {
  const { cloth_id } = record
  const curve = by_exp_segments(level_rows(cloth_id))
  return (ApiTool.getAPINodes('CLOTHCOLOR', { cloth: cloth_id }) ?? []).map(({ colorid }) => {
    // Both fields hold one place for each colour, and colours count from 1: colour 2 is read at
    // index 1. A missing place counts as 0.
    const [exp = 0, level = 0] = [record.color_exp, record.color_level].map((all) => ids_in(all)[colorid - 1])
    const material = ApiTool.getAPINode('CLOTHCOLOREXP', { colorid })
    const unused = ids_in(record.colors).includes(colorid) ? color_mode.unlock : color_mode.lock
    // The colour in use goes before the list of unlocked ones.
    const mode = record.colorid === colorid ? color_mode.using : unused
    // Without a row the experience is 1 and not 0, since material_for divides by it.
    const feed = { id: material?.equip ?? 0, exp: material?.exp ?? 1 }
    return { cloth_id, colorid, mode, level, exp, filled: exp >= curve.total(1), curve, feed }
  })
}

export const dye_of = (record: ClothRecord | undefined, colorid: unknown): Dye | undefined =>
  record && dyes_of(record).find((dye) => dye.colorid === Number(colorid))

/** How much material is still missing for a level. */
export const material_for = ({ curve, exp, feed }: Dye, level: number): number =>
  Math.max(0, Math.ceil((curve.total(level) - exp) / feed.exp))

/** Towards a level, as far as her material goes. */
export function feed_dye(dye: Dye, target: number, owned = in_stock): Reach & { num: number; exp: number } {
  // Pieces are whole: 25 experience missing at 10 a piece take 3, and the surplus of 5 stays in
  // exp. Who owns 2 gets 20 nearer.
  const num = Math.min(material_for(dye, target), owned(item(dye.feed.id, 0)))
  const exp = dye.exp + num * dye.feed.exp
  // Filling does not activate: a locked dye stays at level 0 however much experience it has.
  const level = dye.mode === color_mode.lock ? 0 : dye.curve.level_of(exp)
  return { num, exp, level, cost: sum([item(dye.feed.id, num)]) }
}
