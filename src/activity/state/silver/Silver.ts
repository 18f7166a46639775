import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { next_step, SILVER_CARDS } from './rules'

/** The silver cards: she buys a draw, and then turns one of the cards over. */
export class Silver {
  /** Free draws that are left today. */
  free_cygg = 0
  /** Paid draws of today. */
  ybi_cygg = 0
  /** Draws whose card she has not turned yet. */
  res_cygg = 0
  /** The place of the card that she has tapped. */
  tar_cygg_index = 0
  /** What lay on it: a row of CYGGAWARD. */
  cygg_award = 1
  /** What it gave her, until that has been shown. */
  cygg_award_arr: readonly Award[] = []

  init_cygg({ free, paid, cards }: Told<'SC_CYGG_MAIN'>): void {
    if (free === undefined || paid === undefined || cards === undefined) return
    this.free_cygg = free
    this.ybi_cygg = paid
    this.res_cygg = cards
    this.#changed()
  }

  cygg_buy_cb(free: boolean): void {
    if (free) this.free_cygg--
    else this.ybi_cygg++
    this.res_cygg++
    this.#changed()
    fronts.notice(OZ_NOTICE.FRESH_RIGHT)
    fronts.pop_view('ActyCYGGAwardAlert')
  }

  /** Her VIP level allows no further draw today. */
  offer_vip(): void {
    const { user_vip } = retrv('GameProxy')
    fronts.ask_first(texts.format(Lang.cygg007, user_vip), () =>
      fronts.pop_view('VIPTeQuanView', { vip: next_step(user_vip)?.vip_level ?? user_vip }),
    )
  }

  cygg_cj_cb({ id = 1, awards }: Told<'SC_ACT_CYGG_CHOU'>): void {
    if (!awards) return
    this.cygg_award = id
    this.cygg_award_arr = awards
    this.res_cygg--
    this.#changed()
    if (checks.check_view_state('ActyCYGGAwardAlert', 'alert')) fronts.fresh_view(undefined, 'ActyCYGGAwardAlert')
    else this.show_cygg_award()
  }

  /** Once: when the cards have turned, or she has left them. */
  show_cygg_award(): void {
    const items = this.cygg_award_arr
    this.cygg_award_arr = []
    if (items.length) fronts.pop_view('XXiuResAlert', { items, again: { t: OZ_NETS.CS_ACT_CYGG_BUY, xh: true } })
  }

  #changed(): void {
    retrv('Acty2Proxy').check_act(SILVER_CARDS)
    state_changed()
  }
}
