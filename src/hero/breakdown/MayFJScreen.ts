/*
 * Fills the breakdown screen from the table MAYFLYFJ instead of from a list of owned things,
 * looking up the owned amount for each row. Its question is always a text, so the request waits
 * for an answer whatever is chosen.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { MOST_MAYFLIES } from '#hero/state/awakening/breakdown_rules'
import { BreakdownScreen } from './BreakdownScreen'
import type { Material } from './XinWuCHunRender'

const TIP_WIDTH = 500
/**
 * Used both for the tabs and for the quick buttons. The numbers are also places in
 * `Lang.mayfly_groups`, where 0 names all, so type 1 reads place 1 without an offset.
 */
const TYPES = [1, 2, 3]
const name_of = (id: number): string => Tools.get_item_name(itemtype.ITEM, id)

/** Things of mayflies become the soul that raises them. */
export class MayFJScreen extends BreakdownScreen {
  static override readonly S_NAME = 'MayFJScreen'
  static override readonly oz_support = () => ['api.EQUIP', 'api.MAYFLYFJ']

  protected readonly kind = {
    title: Lang.mayfly33,
    tabs: Lang.mayfly_groups,
    types: TYPES,
    quick: TYPES.map((type) => ({ type, txt: Lang.mayfly_groups[type] })),
    most: MOST_MAYFLIES,
    soul: OZ_ITEM.mayfly_soul,
    texts: { empty: Lang.mayfly36, none: Lang.mayfly46, taken: Lang.mayfly38 },
  }

  /**
   * Group 0 lets every row through. Rows of which she has none are returned too, with `num` 0, and
   * the base class leaves them out of the list.
   */
  protected materials(group: number): Material[] {
    return ApiTool.getAPI('MAYFLYFJ')
      .filter(({ type }) => !group || type === group)
      .map(({ equip_id: id, type, soul_num }) => ({
        id,
        type,
        soul: soul_num,
        name: name_of(id),
        num: Tools.get_item_num(id),
      }))
  }

  protected question(): string {
    // The question stands on the first line, then each chosen thing on its own, as its name, a
    // star and the amount.
    return [Lang.mayfly39, ...this.choice.pieces.map(({ id }) => `${name_of(id)}*${this.choice.count(id)}`)].join('\n')
  }

  protected request() {
    // Three of 81015 and two of 81016 are sent as "81015#3|81016#2".
    const entries = this.choice.pieces.map(({ id }) => `${id}#${this.choice.count(id)}`)
    return { t: OZ_NETS.CS_MAYFLY_FJ, items: entries.join('|') }
  }

  protected explain(): void {
    const text = Tools.format(Lang.mayfly37, MOST_MAYFLIES)
    Tools.show_tip(this.title_ui.sm_b, { type: 'text', text, limit: TIP_WIDTH })
  }

  protected leave(): void {
    this.close_self()
  }
}
