/** Two lines beside a hero's equipment, and the title that it earns with its gems. */
import type { GemTitle } from '#core/battle/power/sources/titles'
import type { Cost } from '#core/growth/cost'
import { by_exp, by_exp_segments, type Curve, type Feed } from '#core/growth/curve'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'

export const WATCH = 1
export const SHADOW = 2
export type FlType = typeof WATCH | typeof SHADOW
/** Fields of the hero's record. */
export const FL_FIELDS = {
  [WATCH]: { level: 'sw_level', exp: 'sw_exp' },
  [SHADOW]: { level: 'ay_level', exp: 'ay_exp' },
} as const
/** Silver a point of experience. */
export const FL_PRICE = 100
export const TITLE_PRICE = 1000

const fl_rows = (type: FlType) => ApiTool.getAPINodes('HEROFL', { type }) ?? []

export const fl_curve = (type: FlType): Curve => by_exp(fl_rows(type), ({ level, exp }) => [level, exp])

export const fl_feeds = (type: FlType): Feed[] =>
  (ApiTool.getAPINodes('HEROFLEQUIP', { type }) ?? []).map(({ equip, exp }) => ({ id: equip, exp }))

/** The highest level that the quality allows, and the quality that the next one asks for. */
export function fl_cap(type: FlType, quality: number): { cap: number; needed?: number } {
  const locked = fl_rows(type).find(({ hero_equip_quality }) => hero_equip_quality > quality)
  return locked
    ? { cap: locked.level - 1, needed: locked.hero_equip_quality }
    : { cap: fl_rows(type).at(-1)?.level ?? 0 }
}

/** Also the experience that it was ever given. */
export interface TitleRecord extends GemTitle {
  exp: number
}

export const NO_TITLE: TitleRecord = { level: 0, exp: 0, jinjie: 1 }

export const title_curve = (): Curve => by_exp_segments(ApiTool.getAPI('GEM_TITLE_LV'))

export const title_cap = (jinjie: number): number =>
  Math.min(title_curve().top, ApiTool.getAPINode('GEM_TITLE_ADVANCE', { id: jinjie })?.level_limit ?? 0)

/** The best known first. */
export const title_feeds = (): Feed[] =>
  ApiTool.getAPI('GEM_TITLE_EXP')
    .map(({ equip, exp }) => ({ id: equip, exp }))
    .sort((a, b) => Number(b.id === OZ_ITEM.sjhs) - Number(a.id === OZ_ITEM.sjhs) || a.id - b.id)

/** The advance to the next rank. */
export const title_advance = (jinjie: number): Cost =>
  awards.get_award(ApiTool.getAPINode('GEM_TITLE_ADVANCE', { id: jinjie + 1 })?.equip)
