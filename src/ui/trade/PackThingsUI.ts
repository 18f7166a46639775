import { sum } from '#core/growth/cost'
import type { Pack } from '#core/tools/packs'
import { left } from '#core/tools/wares'
import { List } from '#engine/kit/List'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { CentredRows } from '#ui/alerts/CentredRows'
import { BasicUI } from '#ui/base/BasicUI'
import { Acty146PoolRender, type PoolCellData } from '#ui/draws/Acty146PoolRender'

const GAP = 8

/** What is in a pack: its fixed things, then the slots that she fills while it is on sale. */
export class PackThingsUI extends BasicUI {
  /** Edge of a cell, and how many stand in a row. */
  size = 84
  columns = 4
  centred = false

  private readonly list = new List<PoolCellData>()

  override pre_init(): void {
    const { list, size, columns } = this
    list.renderer = Acty146PoolRender
    list.layout = this.centred
      ? new CentredRows(columns, size, GAP)
      : Object.assign(new TileLayout(), { columns, gapX: GAP, gapY: GAP })
    this.addChild(list)
  }

  set_data(pack: Pack): void {
    const fixed = sum(pack.award).map((thing) => ({ award: [thing], item_tip: true }))
    const slots = (pack.slots ?? []).map((slot) => ({ ...slot, item_tip: !left(pack) }))
    this.when_ready(() => {
      this.list.data = [...fixed, ...slots].map((cell) => ({ ...cell, chicun: this.size }))
    })
  }
}
