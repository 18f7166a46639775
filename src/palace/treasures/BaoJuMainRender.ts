/*
 * Turns a treasure's id into the data of its tile and finds who carries it. The main list and the
 * raising popup both build on `treasure_tile`, and the other treasure popups share `holder_of`.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Action } from '#ui/base/act'
import { play_then } from '#ui/base/play_then'
import { ChuanChengRender, type Collectible } from '../common/ChuanChengRender'
import { addressed } from '../state/address'
import { palace_dots } from '../state/dots'
import { type BaoJuRecord, full_name, type Person } from '../state/records'
import { treasure_row } from '../state/treasury'

/**
 * A `type` of 0 means that nobody carries it, and no address is looked up.
 */
export const holder_of = ({ type, zinv_id: id }: BaoJuRecord): Person | undefined =>
  type ? addressed({ type, id }, 'treasure') : undefined

/** A treasure as the lists show it; sealed ones are grey. */
export function treasure_tile(id: number, open?: Action): Collectible & { id: number } {
  // This `type` is the treasure's kind from the table and serves the red dot; the `type` in a
  // record tells about its holder.
  const { quality = 1, name = '', type } = treasure_row(id) ?? {}
  const own = retrv('PalaceProxy').bj_info[id]
  const holder = own && holder_of(own)
  // Level 60 with 3 stars is noted as the level followed by ★3; without stars that part is left
  // out.
  return {
    id,
    quality,
    name,
    picture: Tools.get_item_res(itemtype.ITEM, id),
    open,
    missing: !own,
    note: own ? `${own.level}${Lang.ji}${own.star ? ` ★${own.star}` : ''}` : Lang.treasure_sealed,
    flag: holder && full_name(holder),
    tishi: !!Tools.get_tishi(palace_dots.treasure(type, id)),
  }
}

/** A treasure that can be seen to be unsealed. */
export class BaoJuMainRender extends ChuanChengRender<ReturnType<typeof treasure_tile>> {
  static override readonly S_NAME = 'BaoJuMainRender'

  /**
   * `then` is handed on to run after the effect, so the caller can put off its redraw.
   */
  show_ef(then: () => void): void {
    play_then(this, 'jfdx', then)
  }
}
