/*
 * Keeps the Acty146 pool cell as it is, except that opening it leads to Acty230Sel.
 */
import { Tools } from '#core/tools/Tools'
import { Acty146PoolRender, type PoolCellData } from '#ui/draws/Acty146PoolRender'

/** A prize in a lantern. */
export class Acty230PoolRender extends Acty146PoolRender {
  static override readonly S_NAME = 'Acty230PoolRender'

  protected override open(cell: PoolCellData): void {
    Tools.pop_view('Acty230Sel', cell)
  }
}
