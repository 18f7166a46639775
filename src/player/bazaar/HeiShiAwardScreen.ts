/*
 * Lists, one tab for each kind of goods, the payments that wait for her, and claims them singly or
 * all at once. The chosen tab sets the kind, which picks the awards from the proxy; a change of
 * tab or fresh data draws everything again.
 */
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { DealAward } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { view } from '#ui/base/view'
import skin from './HeiShiAwardScreen.skin.xml'

/**
 * Makes a claimable row of a finished deal. Its request carries the id of that deal, while the
 * button for all sends the kind without an id.
 */
const as_claim = ({ id, type, time, name, num, price, buyer }: DealAward): Claimable => ({
  text: Tools.format(Lang.market_sold, name, num),
  note: `${Tools.format(Lang.market_buyer, buyer)}　${Tools.format_time(time)}`,
  award: [zijin(price)],
  reached: true,
  done: false,
  claim: { t: OZ_NETS.CS_XYD_AWARD_LQ, type, id },
})

/** What others have paid for her children, goods, spirits and weapons. */
export class HeiShiAwardScreen extends view(skin) {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_XYD_MAIN}`]

  override init_view(): void {
    this.purse_ui.set_data(`${itemtype.ZIJIN}|0`)
    this.oz_evter(this.all_b, 'touchTap', () => {
      if (this.awards.length) Tools.cs_data({ t: OZ_NETS.CS_XYD_AWARD_LQ, type: this.kind })
    })
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('HeiShiScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const data = Lang.market_kinds.map((txt: string, place: number) => {
      return { txt, type: place + 1, ts: Tools.get_tishi(`palace_xyd_award_${place + 1}`) }
    })
    // The tabs are filled before the awards are read, because the kind comes from the chosen tab.
    this.tab_ui.set_list({ data, turns: [this.claims] }, () => this.fresh_cview())
    this.claims.set_data(this.awards.map(as_claim))
    this.all_b.dimmed = !this.awards.length
  }

  private get kind(): number {
    // Kinds count from 1, so the first is taken while no tab has a type.
    return Number(this.tab_ui.type) || 1
  }

  private get awards(): readonly DealAward[] {
    return retrv('HeiShiProxy').xyd_award_info[this.kind] ?? []
  }
}
