/** What a gem gives back. */
import { type Cost, item, silver, sum } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'
import { prices } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'
import { gems } from '#core/tools/gems'
import { fodder_between, is_cs, mark_paid, star_items, talent_ladder } from './gem_lines'
import { GemTools } from './gem_tools'
import type { GemRecord } from './record'

const FIRST_REBORN = 3
const COMMON_MAKE = 1

/** Of a rebirth, beside its experience. Of the talent stars only the items come back. */
export function born_items(gem: GemRecord): Cost {
  const a_hole = ApiTool.getAPINode('GEMHOLE', { quality: gem.quality })?.cost ?? 1
  return sum(
    star_items(gem, fodder_between(gem, 0, gem.star)),
    [item(OZ_ITEM.liulichu, (gem.kong_num - gems.get_basic_kong(gem)) * a_hole)],
    [item(OZ_ITEM.swzc, Math.floor(gem.refine_exp / OZ_COMMON.GEM_JL_EXP))],
    [silver(gem.refine_exp * OZ_COMMON.GEM_JL_YB)],
    mark_paid(gem),
    talent_ladder(gem).cost(0, gem.talent_star).slice(0, 1),
  )
}

/** In zijin. */
export const reborn_price = ({ quality }: Pick<GemRecord, 'quality'>): number => prices.gem_rebirth * quality

/** What a rebirth sets back. */
export const reborn = ({ quality }: Pick<GemRecord, 'quality'>) => ({
  star: gems.gem_basic_info(quality),
  level: 1,
  exp: 0,
  talent_star: 0,
  refine_level: 0,
  refine_exp: 0,
  wings_level: 0,
  stamp_level: 0,
  kong_num: gems.get_basic_kong({ quality }),
})

/** Can it be reborn at all, and would that return anything? */
export const can_be_reborn = (gem: GemRecord): boolean =>
  gem.quality >= FIRST_REBORN && gem.gem_type !== COMMON_MAKE && !gems.check_basic_gem(gem)

/** The experience that it leaves when it is taken apart: its own, and that of its fodder. */
export function dust_of(gem: GemRecord): number {
  if (is_cs(gem)) return gem.exp
  const at = (level: number) => Number(ApiTool.getAPINode('EQUIPGEMLEVEL', { level })?.[`dust_quality${gem.quality}`])
  return at(gem.level) + fodder_between(gem, 0, gem.star) * at(1) || 0
}

/** Of taking these apart. With `all` every item of experience is listed. */
export const fjie_items = (list: readonly GemRecord[], all = false): Cost => [
  ...GemTools.exp2item(
    list.reduce((dust, gem) => dust + dust_of(gem), 0),
    { all },
  ),
  ...sum(...list.map(mark_paid)),
]
