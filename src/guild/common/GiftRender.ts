/*
 * Shows a waiting gift with its time, item and amount, and a button whose action is the request to
 * take it.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { PlayerRow } from '#social/common/PlayerRowRender'
import { address_of } from '../state/gifts/channels'
import type { WaitingGift } from '../state/gifts/Gifts'
import { MemberRender } from './MemberRender'

/** Something that a member has given her. */
export class GiftRender extends MemberRender<WaitingGift> {
  static override readonly S_NAME = 'GiftRender'

  protected override more({ channel, gift }: WaitingGift): PlayerRow {
    const { id, item_id, num, time } = gift
    // The id limits the request to this gift. GiftScreen's take_all sends the same request for the
    // channel without an id.
    const action = { t: OZ_NETS.CS_JZSZ_RECV, ...address_of(channel), id }
    return {
      line: Tools.format_time(time, 'yrsf'),
      number: { icon: Tools.get_item_res(itemtype.ITEM, item_id), value: num },
      buttons: [{ label: Lang.acty228_06, ts: true, action }],
    }
  }
}
