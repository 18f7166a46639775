import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { List } from '#engine/kit/List'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { Scroller } from '#engine/kit/Scroller'
import { CentredRows } from '#ui/alerts/CentredRows'
import { BasicUI } from '#ui/base/BasicUI'
import { BriefAwardRender } from './BriefAwardRender'
import { GenTipRender } from './GenTipRender'
import type { ItemCellData } from './ItemCellData'

/** An award text such as "2#0#50|4#901#3", or its things; replies call the count `shuliang`. */
export type Awards = Cell | readonly (ItemCellData & { shuliang?: Cell })[] | undefined

export const cells_of = (given: Awards): ItemCellData[] =>
  typeof given === 'object'
    ? given.map(({ shuliang = 0, ...thing }) => ({ num: shuliang, ...thing }))
    : awards.get_award(given)

/** Room for red dots that hang over the cells. */
const OVERHANG = 10

/**
 * Things to be had, each of which tells what it is when it is tapped. It is as large as they are; where its `width` or
 * `maxWidth` is less, the line scrolls.
 */
export class AwardsUI extends BasicUI {
  static override readonly S_NAME: string = 'AwardsUI'

  /** Edge of a cell. */
  size = 84
  gap = 8
  /** So many a row, each row in the middle. 0: one line. */
  columns = 0
  /** Small pictures with the count beside them, in place of cells. */
  brief = false

  private readonly list = new List<ItemCellData>()

  /** For layouts: `awards="{data.award}"`. */
  set awards(given: Awards) {
    this.set_data(given)
  }

  /** `marks` hold for every cell, such as `{ has_get: true }`. */
  set_data(given: Awards, marks?: ItemCellData): void {
    this.when_ready(() => {
      this.list.data = cells_of(given).map((thing) => ({ chicun: this.size, ...marks, ...thing }))
    })
  }

  override pre_init(): void {
    const { list, size, gap, columns } = this
    list.renderer = this.brief ? BriefAwardRender : GenTipRender
    if (columns) {
      list.layout = new CentredRows(columns, size, gap)
      this.addChild(list)
      return
    }
    list.keepScroll = false
    list.layout = Object.assign(new HorizontalLayout(), { gap, paddingTop: OVERHANG, paddingRight: OVERHANG })
    const window = { axis: 'horizontal', left: 0, right: -OVERHANG, top: -OVERHANG, bottom: 0 }
    this.addChild(Object.assign(new Scroller(), window)).addChild(list)
  }
}
