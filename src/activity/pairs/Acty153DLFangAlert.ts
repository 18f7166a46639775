/*
 * Offers the pack of rings and decides whether it can be bought. `pack()` reads the pack's record,
 * then asks two things in turn: whether the event is closed, and whether `obstacle()` finds a
 * reason in the player herself. The first reason found becomes the text that locks the pack.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'
import { why_act_closed } from '../common/times'
import { PAIR_LEVEL, PAIRS } from '../state/pairs/records'

/** The pack with the rings, among those of all features. */
const RINGS = 20

/** Why she needs no rings, as a place in `Lang.dlfang03`; 0 when she does. */
function obstacle(): number {
  // The order decides which reason is told: too low a level hides the others, and a companion
  // hides the ring. With level and bond out of the way, two rings give `Number(2 > 0)` = 1.
  if (retrv('GameProxy').user_lv < PAIR_LEVEL) return 3
  if (retrv('TongPaoProxy').tp_id) return 2
  return Number(Tools.get_item_num(OZ_ITEM.jiezhi) > 0)
}

/** Sells the rings that a proposal takes. */
export class Acty153DLFangAlert extends PackAlert {
  static override readonly S_NAME = 'Acty153DLFangAlert'
  static override readonly oz_support = () => ['api.LIBAO', 'api.RECHARGE']

  override init_view_by_type(): void {
    this.oz_mediator(new ItemNumMediator(this))
    super.init_view_by_type()
  }

  protected pack(): ShownPack {
    const { id = 0, name = '', award = '', price = 0 } = ApiTool.getAPINode('LIBAO', { type: RINGS }) ?? {}
    const state = obstacle()
    // Outranks `state`, which counts only when `closed` is null or undefined. A `state` of 0 then
    // stays 0, so nothing locks the pack.
    const closed = why_act_closed(PAIRS)
    return {
      id,
      name,
      award,
      price,
      note: Lang.dlfang02,
      scene: 'scene-river_jpg?time:night',
      picture: Tools.get_item_res(itemtype.ITEM, OZ_ITEM.jiezhi),
      locked: closed ?? (state && Lang.dlfang03[state]),
    }
  }
}
