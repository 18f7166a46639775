/*
 * Turns a companions' task into a claimable row and decides where its button leads. Donations go
 * to `donate`, deeds to the way that `TASK_WAYS` holds for their `task_tid`; a deed without one
 * can only be claimed.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Awards } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import type { CoopTask } from '../state/companions'
import { TASK_WAYS } from './task_ways'

export interface CoopRow extends CoopTask {
  txt: string
  qinmi: number
  award: Awards
}

const DEED = 1
const DONATION = 2

function donate({ item_id = 0, id, need, finish_num }: CoopRow): void {
  const has = Tools.get_item_num(item_id, itemtype.ITEM)
  // The most she can give is what the task still lacks: with 10 needed and 4 done, `c_max` is 6.
  // With none of the item in her bag the window is not opened.
  if (has) Tools.pop_view('PackUseItemView', { id, item_id, has, c_max: need - finish_num, style: 'juanx' })
  else Tools.float(Lang.tpxz08)
}

/** A task of the companions: claimed, or done where it can be. */
export class TPXZRender extends ClaimRender<CoopRow> {
  static override readonly S_NAME = 'TPXZRender'

  protected override look(task: CoopRow): Claimable {
    const { id, task_type, task_tid, txt, qinmi, award, finish_num: now, need, is_get: done } = task
    const look = {
      text: txt,
      note: `${Lang.qmdu}+${qinmi}`,
      award,
      now,
      need,
      done,
      claim: { t: OZ_NETS.CS_TPXZ_LQ, id, type: 1, task_type },
    }
    // The donation label is set only while something is lacking; at 10 of 10 it is undefined.
    if (task_type === DONATION) return { ...look, way: () => donate(task), label: now < need ? Lang.tpxz02 : undefined }
    const way = task_type === DEED ? TASK_WAYS[task_tid] : undefined
    return way ? { ...look, way } : look
  }
}
