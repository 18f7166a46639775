/*
 * Shows how many silver draws she has left and what the next one costs, and lets her draw. The
 * counts come from ActyProxy, the run from Acty2Proxy and the paid limit from her VIP level; the
 * popup stores none of them and reads them anew at each redraw. A tap on the draw button either
 * asks the server for a card or, while one is still waiting, opens ActyCYGGAwardAlert to turn it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { why_closed } from '../common/times'
import { countdown_of, title_of } from '../state/entry'
import { draw_cost, FREE_DRAWS, paid_draws, SILVER_CARDS, vip_steps } from '../state/silver/rules'
import skin from './ActyCYGGMainAlert.skin.xml'

/** The silver cards: draws are free at first, then cost silver. */
export class ActyCYGGMainAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.cygg_cig']

  override init_view_by_type(): void {
    this.vip_t.textFlow = [{ text: Lang.cygg001, style: { underline: true } }]
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.vip_t, 'touchTap', this.tell_vip)
    this.oz_evter(this.help_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'cygg' }))
    this.oz_evter(this.draw_b, 'touchTap', this.draw)
    this.fresh_cview()
    // A nonzero `res_cygg` means a card is bought but not yet turned, so the cards open over this
    // popup without another tap.
    if (retrv('ActyProxy').res_cygg) Tools.pop_view('ActyCYGGAwardAlert')
  }

  override fresh_cview(): void {
    const run = retrv('Acty2Proxy').get_acty(SILVER_CARDS)
    const { free_cygg, ybi_cygg } = retrv('ActyProxy')
    const most = paid_draws(retrv('GameProxy').user_vip)
    // Kept at 0 or above: with 12 allowed and 5 paid for, 7 are left, and a limit below what she
    // has already drawn gives 0, not a negative number.
    const left = Math.max(0, most - ybi_cygg)
    const { type, id, num } = draw_cost()
    this.alert_title_t.text = title_of(run)
    // Without a run there is no countdown. With one, its callback draws the popup anew, so title,
    // counts and button follow the run.
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.vip_t.visible = !free_cygg
    this.left_t.textFlow = free_cygg
      ? [{ text: `${Lang.cygg002}${free_cygg}/${FREE_DRAWS}` }]
      : [
          { text: Lang.cygg003 },
          { text: String(left), style: left ? null : { textColor: colors.red } },
          { text: `/${most}` },
        ]
    this.price_g.present = !free_cygg
    this.draw_b.set_cost(free_cygg ? null : { type, id, xh: num })
    // Dimmed without a run, or while `why_closed` gives a reason.
    this.draw_b.dimmed = !run || !!why_closed(run)
  }

  /** A card that she has bought already comes first. */
  private draw(): void {
    // Asking the server again here would be a second purchase, so a waiting card has to be turned
    // first.
    if (retrv('ActyProxy').res_cygg) Tools.pop_view('ActyCYGGAwardAlert')
    else Tools.cs_data({ t: OZ_NETS.CS_ACT_CYGG_BUY })
  }

  /** How many draws each VIP level allows; in green what she has reached. */
  private tell_vip(): void {
    const { user_vip } = retrv('GameProxy')
    // The first line has index 0 and so no line break before it. At VIP 2 the rows of level 2 and
    // below are mint, the higher ones ivory.
    const flow = vip_steps().map(({ vip_level, num }, line) => ({
      text: `${line ? '\n' : ''}${Tools.format(Lang.cygg004, vip_level, num)}`,
      style: { textColor: user_vip >= vip_level ? colors.mint : colors.softIvory },
    }))
    Tools.show_tip(this.vip_t, { type: 'text', flow })
  }
}
