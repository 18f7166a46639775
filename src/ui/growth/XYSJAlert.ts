import { type Cost, item } from '#core/growth/cost'
import type { AlertParam } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import skin from './XYSJAlert.skin.xml'

interface CostQuestion extends AlertParam {
  /** The cost, or item id to count. */
  item: Cost | Readonly<Record<number, number>>
}

/** A question with what it will cost. */
export class XYSJAlert extends popup(skin)<CostQuestion> {
  override init_view_by_type(): void {
    super.init_view_by_type()
    const cost = this.adata?.item ?? []
    this.cost.set_data(Object.entries(cost).map(([id, value]) => (typeof value === 'number' ? item(id, value) : value)))
  }
}
