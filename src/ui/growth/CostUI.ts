import { type Cost, in_stock, is_told, shortage, sum } from '#core/growth/cost'
import { itemtype, type xhcheck } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { widget } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import skin from './CostUI.skin.xml'

/** A cell is this much wider than its icon, for the counts below it. */
const MARGIN = 52

/** What something costs: a cell a thing, owned of needed. It follows the player's items and silver. */
export class CostUI extends widget(skin) {
  /** Edge of an icon, and how many stand in a row. */
  size = 96
  columns = 4

  cost: Cost = []
  private preview = false

  override pre_init(): void {
    this.cost_list.renderer = GNumRender
    this.oz_mediator(new ItemNumMediator(this))
  }

  /** A preview only tells which things it takes. */
  set_data(cost: Cost, { preview = false } = {}): void {
    this.cost = sum(cost)
    this.preview = preview
    this.when_ready(() => this.fresh_cview())
  }

  get shortage(): xhcheck {
    return shortage(this.cost)
  }

  /** What has to be found somewhere: all but silver, as far as it is known. */
  get sources(): Cost {
    return this.cost.filter((entry) => is_told(entry) && entry.type !== itemtype.YINBI)
  }

  show_sources(): void {
    Tools.pop_view('GetWayView', { arr: this.sources.map(({ type, id }) => ({ type, id })) })
  }

  fresh_cview(): void {
    const { cost_list, size, preview } = this
    const cost = this.cost.filter(is_told)
    if (cost_list.layout instanceof TileLayout) cost_list.layout.columns = Math.min(this.columns, cost.length || 1)
    cost_list.data = cost.map((entry) => {
      const has = preview ? undefined : in_stock(entry)
      const show_getway = has !== undefined && has < entry.num
      const num = preview ? 0 : entry.num
      return { ...entry, num, has, show_getway, no_num: true, chicun: size, width: size + MARGIN, di_size: 22 }
    })
  }
}
