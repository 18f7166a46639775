import { ApiTool } from '#core/tables/ApiTool'
import { gems } from '#core/tools/gems'
import { fodder_between, holds_treasures } from './gem_lines'
import type { GemRecord } from './record'

/** Others of its kind that nobody wears. */
export const free_kin = (gem: GemRecord, all: readonly GemRecord[]): GemRecord[] =>
  all.filter((each) => each.equip_gem === gem.equip_gem && each.id !== gem.id && !each.mid)

/** Why a gem cannot be spent for a star, as the key of a text. */
export function unfit_because(gem: GemRecord): 'gem103' | 'gem070' | undefined {
  if (gem.kong_num > gems.get_basic_kong(gem)) return 'gem103'
  return holds_treasures(gem) ? 'gem070' : undefined
}

/** The gems that may be spent for a star of this one. */
export const fodder_for = (gem: GemRecord, all: readonly GemRecord[]): GemRecord[] =>
  free_kin(gem, all).filter((each) => !unfit_because(each))

/** How many of them the next star takes. */
export const fodder_needed = (gem: GemRecord): number => fodder_between(gem, gem.star, gem.star + 1)

/** Has it grown beyond what it was when it came? Then it is not spent without a question. */
export const is_raised = ({ level, refine_level, wings_level, stamp_level }: GemRecord): boolean =>
  level > 1 || refine_level > 0 || wings_level > 0 || stamp_level > 0

export const at_top_star = ({ quality, star }: GemRecord): boolean => star >= gems.gem_basic_info(quality, 'max_star')

/** What a roll of attributes costs. */
export const roll_price = () => ApiTool.getAPI('GEMATTSPECIAL')[0]?.cost
