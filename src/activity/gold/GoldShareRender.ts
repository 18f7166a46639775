/*
 * Turns a share of a gold packet into the two texts of a player row. Whether it is the best is
 * decided by whoever builds the ShownShare, not here.
 */
import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import type { GoldShare } from '../state/gold/packets'

export interface ShownShare extends GoldShare {
  /** Nobody has found more. */
  best: boolean
}

/** How much gold somebody has found in a packet. */
export class GoldShareRender extends PlayerRowRender<ShownShare> {
  static override readonly S_NAME = 'GoldShareRender'

  protected look({ user_id, diamond_num, best }: ShownShare): PlayerRow {
    // The comparison is strict, so her id is made a number first.
    const hers = user_id === Number(Main.USER_ID) ? Lang.acty_hb018 : ''
    return {
      line: `${best ? Lang.gold_luckiest : ''}${hers}`,
      done: `${Tools.get_item_name(itemtype.YBAO, 0)} ×${diamond_num}`,
    }
  }
}
