/*
 * Shows how many cards are written, the wait before the next one, and the guests with their gifts.
 * The state lives in two proxies, the cards in GameProxy and the guests in Acty2Proxy; fresh_cview
 * draws both, and runs again when the wait is over. The taps send requests or share the game, and
 * change nothing here themselves.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { by_claim } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { why_act_closed } from '../common/times'
import { CARD_GIFT, CARDS, GUEST_GIFT, INVITES } from '../state/invitations/rules'
import { GuestRender } from './GuestRender'
import skin from './YbxnliView.skin.xml'

/** What is left of the stage's height beside the list. */
const AROUND = 880

/** She writes cards, tells others of the game, and receives those who come. */
export class YbxnliView extends popup(skin)<undefined> {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_YBNL_MAIN}`]

  override init_view_by_type(): void {
    this.sco.maxHeight = this.height - AROUND
    // The renderer has to be set before fresh_cview hands the list its guests.
    this.list.renderer = GuestRender
    this.card_gift.set_data(CARD_GIFT)
    this.guest_gift.set_data(GUEST_GIFT)
    this.oz_evter(this.write_b, 'touchTap', this.write)
    this.oz_evter(this.share_b, 'touchTap', this.share)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const [done, next] = retrv('GameProxy').yb_biaoji.nuli
    const guests = retrv('Acty2Proxy').ybnlyqjl_info
    // She waits only while cards are left and next lies ahead. With next 60 seconds away the wait
    // shows and the button is dimmed; once done reaches CARDS there is neither a wait nor a
    // readiness.
    const rests = done < CARDS && next > Tools.s_time
    const ready = done < CARDS && !rests && !this.closed
    this.written_t.text = Tools.format(Lang.invite_written, done, CARDS)
    this.rest_t.set_data(rests ? { until: next, text: Lang.invite_rest, done: () => this.fresh_cview() } : undefined)
    this.rest_t.present = rests
    this.write_b.dimmed = !ready
    this.share_b.dimmed = !!this.closed
    set_tishi(this.write_b, ready)
    this.list.data = by_claim(guests, ({ lq }) => ({ reached: lq === 1, done: lq === 2 }))
    this.sco.present = guests.length > 0
    this.none_g.present = !guests.length
  }

  private get closed(): string | undefined {
    return why_act_closed(INVITES)
  }

  private write(): void {
    if (this.closed) Tools.float(this.closed)
    else Tools.cs_data({ t: OZ_NETS.CS_YBNL_JLLQ })
  }

  private share(): void {
    if (this.closed) Tools.float(this.closed)
    else Tools.ts_share_game('share_xnl')
  }
}
