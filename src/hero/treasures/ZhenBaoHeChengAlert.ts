/*
 * Asks how many merges to make of one stack, and shows what they yield and use up. The count runs
 * through the base class, which calls the methods here for its texts, its limit and the request.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TreasureRecord } from '#hero/state/gems/treasure'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'

/** Two of a stack make one of the next quality, so many times. */
export class ZhenBaoHeChengAlert extends CountAlert<TreasureRecord> {
  static override readonly S_NAME = 'ZhenBaoHeChengAlert'

  /**
   * A stack of 7 allows floor(7 / 2) = 3 merges. The result is the item whose id follows the
   * stack's own.
   */
  protected question(): CountQuestion {
    const { j_id, num } = this.adata
    const [, merge = ''] = Lang.zhenbao028
    const most = Math.floor(num / 2)
    return { title: Lang.treasure_merge, button: merge, thing: { type: itemtype.ZHENBAO, id: j_id + 1 }, most }
  }

  protected outcome(count: number): CountOutcome {
    return { caption: Lang.gem094, sums: [{ type: itemtype.ZHENBAO, id: this.adata.j_id, num: 2 * count }] }
  }

  /**
   * Sends the number of merges, not of treasures: 3 stands for 6 used.
   */
  protected send(num: number): void {
    const { id: j_inc_id, j_id } = this.adata
    Tools.cs_data({ t: OZ_NETS.CS_ZHENBAO_SJIE, j_inc_id, j_id, num })
  }
}
