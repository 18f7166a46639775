import { Tools } from '#core/tools/Tools'
import { oz_grayfy } from '#ui/buttons/grey'
import { Acty146PoolRender, type PoolCellData } from '#ui/draws/Acty146PoolRender'

/** A pool of worship: the award that she has chosen in it, or why it is closed. */
export interface PoolCell extends PoolCellData {
  /** Said when it is tapped. */
  closed?: string
}

export class PoolRender extends Acty146PoolRender {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const { closed } = (this.data ?? {}) as PoolCell
    this.add_g.visible &&= !closed
    oz_grayfy(this.body_g, !closed)
  }

  protected override open(cell: PoolCell): void {
    if (cell.closed) Tools.float(cell.closed)
    else Tools.pop_view('PoolSel', cell)
  }
}
