/** The lines along which a gem grows. */
import { type Cost, is_told, item } from '#core/growth/cost'
import { by_exp, by_exp_segments, type Curve, type Feed, feeds_of, up_to } from '#core/growth/curve'
import { by_segments, by_steps, type Ladder } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { gem_type } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { FIRST_CS_QUALITY, gems, LEVELS_A_STAR } from '#core/tools/gems'
import { by_next_row } from '#wardrobe/state/ladders'
import type { GemRecord } from './record'

type Kind = Pick<GemRecord, 'quality' | 'type'>

/** The last level of refining: of an ordinary gem, and of an heirloom. */
const REFINED = 240
const CS_REFINED = 1200

export const is_cs = ({ quality }: Pick<GemRecord, 'quality'>): boolean => quality >= FIRST_CS_QUALITY
export const is_wing = ({ type }: Pick<GemRecord, 'type'>): boolean => type === gem_type.wing

export const holds_treasures = ({ j_inlay }: Pick<GemRecord, 'j_inlay'>): boolean =>
  gems.simple_inlay(j_inlay).length > 0

export const level_feeds = (): Feed[] => feeds_of(OZ_COMMON.GEM_EXP_ITEM, OZ_COMMON.GEM_EXP_NUM)

export const level_curve = (gem: Kind): Curve =>
  is_cs(gem)
    ? by_exp_segments(ApiTool.getAPINodes('GEMCSLV', { quality: gem.quality }) ?? [])
    : by_exp(ApiTool.getAPI('EQUIPGEMLEVEL'), ({ level, exp }) => [level, exp])

export const level_cap = ({ quality, star }: Pick<GemRecord, 'quality' | 'star'>): number =>
  ApiTool.getAPINode('GEMCSSTAR', { quality, star })?.level ?? star * LEVELS_A_STAR

export const refine_feeds = (): Feed[] =>
  ApiTool.getAPI('GEMREFEQUIP').map(({ equip_id, refinement_exp }) => ({ id: equip_id, exp: refinement_exp }))

export const refine_curve = (gem: Kind): Curve =>
  is_cs(gem)
    ? up_to(by_exp_segments(ApiTool.getAPINodes('GEMCSRF', { quality: gem.quality }) ?? []), CS_REFINED)
    : up_to(
        by_exp(ApiTool.getAPI('GEMREFLEVEL'), ({ level, exp }) => [level, exp]),
        REFINED,
      )

/** Its stars, paid with gems of its own kind. The first one is free. */
export function star_ladder({ quality, equip_gem }: Pick<GemRecord, 'quality' | 'equip_gem'>): Ladder {
  const { star_expend = '', basis_star: first = 1 } = ApiTool.getAPINode('EQUIPGEMSTAR', { quality }) ?? {}
  const steps = String(star_expend).split('|')
  return by_steps(first + steps.length, (star) => [
    { type: itemtype.GEM, id: equip_gem, num: Number(steps[star - first]) || 0 },
  ])
}

/** How many gems of fodder lead from one star to another. */
export const fodder_between = (gem: Pick<GemRecord, 'quality' | 'equip_gem'>, from: number, to: number): number =>
  star_ladder(gem).cost(from, to)[0]?.num ?? 0

export const talent_ladder = ({ type }: Kind): Ladder =>
  by_steps(
    ApiTool.getAPINodes('GEMADVANCE', { type })?.at(-1)?.star ?? 0,
    (star) => ApiTool.getAPINode('GEMADVANCE', { type, star: star + 1 })?.cost,
  )

/** The wing levels of a wing gem, the stamp levels of any other. */
export function mark_ladder(gem: Kind): Ladder {
  if (is_wing(gem) && is_cs(gem)) return by_segments(ApiTool.getAPINodes('WINGCSLEVEL', { quality: gem.quality }) ?? [])
  const rows = is_wing(gem) ? ApiTool.getAPI('WINGLEVEL') : ApiTool.getAPI('EQUIPGEMSTAMPLEVEL')
  return by_next_row(rows, ({ level, cost }) => [level, cost])
}

export const mark_field = (gem: Pick<GemRecord, 'type'>): 'wings_level' | 'stamp_level' =>
  is_wing(gem) ? 'wings_level' : 'stamp_level'

/** All that its wing or stamp levels have cost, as far as it is known. */
export const mark_paid = (gem: GemRecord): Cost => mark_ladder(gem).cost(0, gem[mark_field(gem)]).filter(is_told)

/** The item that stands in for so many gems of fodder; nothing where its quality has none. */
export function star_items({ quality }: Kind, count: number): Cost {
  const id = ApiTool.getAPINode('EQUIPGEMSTAR', { quality })?.star_item
  return id ? [item(id, count)] : []
}
