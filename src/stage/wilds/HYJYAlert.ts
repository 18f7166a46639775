/*
 * Offers the ship's voyage at two prices, or tells its state once it has left. price picks the
 * cost for a wish, and both fresh_cview and send go through it, so the price shown and the price
 * checked come from the same place. send asks her first and attaches the CS_HY_JY request, with
 * type 1 for laden and 0 for the usual voyage.
 */
import { retrv } from '#core/facade/proxies'
import { shortage } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { voyage } from '../state/wilds/voyage'
import skin from './HYJYAlert.skin.xml'

/** Sends the ship of the wild domain, as it is or laden with twice as much. */
export class HYJYAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.HY_SHIP']

  override init_view_by_type(): void {
    this.oz_evter(this.usual_b, 'touchTap', () => this.send(voyage.sent))
    this.oz_evter(this.laden_b, 'touchTap', () => this.send(voyage.laden))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'huangyu_ship' }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Without a ship in the proxy the state counts as ready and there is no cargo.
    const { awards: cargo, state = voyage.ready } = retrv('HYProxy').huangyu_ship ?? {}
    const sent = state !== voyage.ready
    this.award_ui.set_data(cargo)
    this.usual_ui.set_data(this.price(voyage.sent))
    this.laden_ui.set_data(this.price(voyage.laden))
    this.usual_b.dimmed = !!shortage(this.price(voyage.sent))
    this.laden_b.dimmed = !!shortage(this.price(voyage.laden))
    this.button_g.present = !sent
    // The texts count from 0, so state 1 takes text 0; a state without a text shows nothing.
    this.state_t.text = sent ? (Lang.hyalert13[state - 1] ?? '') : Lang.hyalert19
  }

  private price(wish: voyage) {
    const row = ApiTool.getAPINode('HY_SHIP', { id: retrv('HYProxy').huangyu_ship?.ship_id })
    return awards.get_award(wish === voyage.laden ? row?.cost2 : row?.cost1)
  }

  private send(wish: voyage): void {
    // Looked up again at the tap, so the check below doesn't rest on what the last refresh drew.
    const price = this.price(wish)
    const laden = wish === voyage.laden
    if (shortage(price)) Tools.float(Lang.hyalert16)
    else
      Tools.ask_first(Tools.format(laden ? Lang.hyalert15 : Lang.hyalert14, ...price.map(({ num }) => num)), {
        t: OZ_NETS.CS_HY_JY,
        type: Number(laden),
      })
  }
}
