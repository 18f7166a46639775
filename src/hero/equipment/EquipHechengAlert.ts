import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cal_need_item, recipe_of } from '#core/system/recipes'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { GNumRender } from '#ui/cells/GNumRender'
import skin from './EquipHechengAlert.skin.xml'
import { show_sources } from './sources'

/** The recipe of a thing. A tap on a part leads down to its own recipe, or to where it is found. */
export class EquipHechengAlert extends popup(skin)<Id> {
  /** The way down: the last is shown. */
  private readonly tree_list: Id[] = []

  private get shown(): Id {
    return this.tree_list.at(-1) ?? 0
  }

  override init_view_by_type(): void {
    this.part_list.renderer = GNumRender
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.part_list, 'itemTap', ({ itemIndex }: ListEvent) =>
      this.descend(recipe_of(this.shown)?.parts[itemIndex]?.item_id ?? 0),
    )
    this.oz_evter(this.up_b, 'touchTap', () => this.fresh_cview(true))
    this.oz_evter(this.craft_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_PACK_EQUIP_HECHENG, id: this.shown }))
    this.descend(this.adata)
    if (!this.tree_list.length) this.oz_time(this.close_self, this, 0)
  }

  /** With true it leads up again, with a thing to that one's recipe: it was open when she asked for it. */
  override fresh_cview(to?: unknown): void {
    if (to === true) this.tree_list.pop()
    else if (to && to !== this.shown) this.tree_list.push(to as Id)
    const id = this.shown
    const recipe = recipe_of(id)
    if (!recipe) {
      this.close_self()
      return
    }
    const silver = recipe.cost + cal_need_item(recipe.parts).ybi
    this.piece.data = { id }
    this.part_list.data = recipe.parts.map(({ item_id, num }) => ({
      type: itemtype.ITEM,
      id: item_id,
      num,
      has: Tools.get_item_num(item_id),
      chicun: 100,
      width: 136,
      no_num: true,
      no_tips: true,
    }))
    this.cost_t.present = silver > 0
    this.cost_t.text = `${Lang.h0043}：${amount_text(silver)}${Tools.get_item_name(itemtype.YINBI, 0)}`
    this.up_b.present = this.tree_list.length > 1
  }

  private descend(id: Id): void {
    if (recipe_of(id)) {
      this.tree_list.push(id)
      this.fresh_cview()
    } else {
      show_sources(id)
      retrv('FubenProxy').wanneng_type = undefined
    }
  }
}
