/*
 * Prepares the shared alert for a batch of crafts: it finds the recipe by its book and passes on
 * the cost and the request.
 */
import { multiplied } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { recipe_cost } from '#spirit/state/crafting'
import { XYSJAlert } from '#ui/growth/XYSJAlert'

/** Asks before as many books are made as her things allow. */
export class LYaoYJYJRHALert extends XYSJAlert {
  static override readonly S_NAME: string = 'LYaoYJYJRHALert'

  /**
   * The cost of one craft, the book included, is multiplied by `cost_count`. Type 1 marks the
   * batch; the screen's single craft sends 0.
   */
  constructor({ book_id, cost_count }: { book_id: number; cost_count: number }) {
    const recipe = ApiTool.getAPINode('ELF_SKILL_CRAFT', { equip_id: book_id })
    super({
      title: Lang.zhenbao028[0],
      param: Lang.lyao_yjrh_05,
      item: recipe ? multiplied(recipe_cost(recipe), cost_count) : [],
      request: { t: OZ_NETS.CS_LYAO_YJ_MIX, inc_id: recipe?.id ?? 0, type: 1 },
    })
  }
}
