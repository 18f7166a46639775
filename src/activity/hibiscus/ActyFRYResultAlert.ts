import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RevealAlert } from '#ui/alerts/RevealAlert'

/** What those who were won over have given. */
export class ActyFRYResultAlert extends RevealAlert<NonNullable<Replies['SC_FRY_FIGHTEND']['awards']>> {
  static override readonly S_NAME = 'ActyFRYResultAlert'

  override init_view_by_type(): void {
    const prizes = (this.adata ?? []).filter(({ equip_id }) => equip_id)
    this.title_t.text = prizes.length ? Lang.parade_won : Lang.parade_none
    this.ok_b.label = Lang.qding
    this.reveal(
      prizes.map(({ equip_id: id, equip_num: num }) => ({ type: itemtype.ITEM, id, num })),
      prizes.length ? undefined : Lang.fry0012,
    )
  }

  /** The first tap shows what is still to be turned over; the next one leads back. */
  override btn_click(): void {
    if (this.turn_all()) return
    this.close_self()
    Tools.close_pop('ActyFRYView')
    Tools.pop_view('ActyFRYMainAlert', { net: [{ t: OZ_NETS.CS_FRY_MAIN }] })
  }
}
