/*
 * Lets her choose how many slips go into a red packet and among how many members it is shared, and
 * sends the request. The total comes first: `choose` derives from it the range of shares and the
 * worth shown.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { GOLD_OF_SLIP } from '../state/assembly/rules'
import skin from './UnionAssemblySendHBAlert.skin.xml'

/** She sends a red packet. There is a slip at least for each share, and no more shares than members. */
export class UnionAssemblySendHBAlert extends popup(skin) {
  static override readonly S_NAME = 'UnionAssemblySendHBAlert'
  private total = 1

  override init_view_by_type(): void {
    const slips = Tools.get_item_num(OZ_ITEM.cfq)
    this.item_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.cfq })
    this.oz_evter(this.send_b, 'touchTap', this.send)
    // Starts with a single share and is set up before `total_ui`, so that `choose` finds it ready
    // when the total calls it. It needs no callback, since `send` reads its value directly.
    this.shares_ui.set_res({ min: 1, max: 1, value: 1, input: true }, () => {}, this)
    this.total_ui.set_res({ min: 1, max: slips, value: Math.min(10, slips), input: true }, this.choose, this)
  }

  override fresh_cview(): void {}

  private choose(total: number): void {
    // With 14 members, a total of 10 allows 10 shares and a total of 20 allows 14. The number
    // already chosen is kept as far as it fits: 12 shares become 10 when the total drops to 10.
    const max = Math.min(total, retrv('UnionProxy').union_member)
    this.total = total
    this.shares_ui.set_range({ min: 1, max, value: Math.min(max, Math.max(1, this.shares_ui.value)) })
    this.worth_t.text = Tools.format(Lang.guild_packet_worth, total * GOLD_OF_SLIP)
  }

  private send(): void {
    const act_id = retrv('ChatProxy').assembly_id
    const people_limit = this.shares_ui.value
    // Without a current run there is nothing to send to, so she gets a message instead.
    if (act_id) Tools.cs_data({ t: OZ_NETS.CS_ASSEMBLY_HB_SEND, act_id, total_num: this.total, people_limit })
    else Tools.float(Lang.jz310)
  }
}
