/*
 * Shows the sign-in awards of a cycle and sends the claim for the next one. The place of that
 * award is the number of days signed so far, and day_state tells whether it is due, missed or
 * still to come. A tap on the button and a tap on a due day both end in claim, which sends a
 * message or asks for payment but changes nothing here. What is on view comes from SignProxy and
 * the DAILYSIGN rows whenever fresh_cview runs.
 */
import { retrv } from '#core/facade/proxies'
import { gold } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { DayState, day_state, make_up_price } from '../state/sign_in'
import skin from './DailySignAlert.skin.xml'
import { DailySignRender } from './DailySignRender'

/** The awards of a cycle: one for each day that she comes, and boxes for many days. */
export class DailySignAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.DAILYSIGN', `data.${OZ_NETS.CS_SIGN_INFO}`]

  override init_view_by_type(): void {
    this.list.renderer = DailySignRender
    this.oz_evter(this.sign_b, 'touchTap', this.claim)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const sign = retrv('SignProxy')
    const days = ApiTool.getAPI('DAILYSIGN')
    // Places count from 0, so the count of signed days is also the place of the next one: with 3
    // days signed it asks about row 3, the fourth day.
    const next = day_state(sign.count, sign)
    const boxes = sign.sign_box.map(({ day, award, lq }) => ({
      need: day,
      award,
      done: lq,
      label: Tools.format(Lang.sign_days, day),
      claim: { t: OZ_NETS.CS_SIGN_BOX, day },
    }))
    this.count_t.text = Tools.format(Lang.sign_count, sign.count)
    this.cycle_t.text = sign.get_sign_cycle()
    // The closure passes no place, because claim works on the next unsigned day whichever row was
    // tapped.
    this.list.data = days.map((row, place) => ({ ...row, state: day_state(place, sign), claim: () => this.claim() }))
    this.boxes.set_data(sign.count, boxes)
    this.sign_b.label = next === DayState.missed ? Lang.sign_make_up : sign.has_sign ? Lang.sign_done : Lang.sign_now
    // The button is only dimmed: its listener stays, and claim answers with a floating text.
    this.sign_b.dimmed = next === DayState.later
    // When the count has passed the last row there is no next day, and the optional access yields
    // undefined instead of throwing.
    const vip = next !== DayState.later && !Tools.pay_limit() && days[sign.count]?.vip
    const missed = Tools.format(Lang.sign_missed, sign.day - sign.count, make_up_price(sign.bu_q))
    const lines = [
      next === DayState.missed ? missed : Lang.sign_hints[Number(sign.has_sign)],
      vip && Tools.format(Lang.newsign02, vip),
    ]
    // Without a VIP line the second entry is falsy and drops out, so that no empty line follows
    // the hint.
    this.note_t.text = lines.filter(Boolean).join('\n')
  }

  private claim(): void {
    const sign = retrv('SignProxy')
    // The state is worked out again at the tap, as it may have changed since the last drawing.
    const next = day_state(sign.count, sign)
    if (next === DayState.today) Tools.cs_data({ t: OZ_NETS.CS_SIGN })
    else if (next === DayState.later) Tools.float(Lang.s0000)
    else {
      // The note under the button uses the same function on the same count, so the price she reads
      // there is the price she is asked for.
      const price = make_up_price(sign.bu_q)
      Tools.ask_to_pay([gold(price)], Tools.format(Lang.sign_ask, price), { t: OZ_NETS.CS_SIGN_BUQIAN })
    }
  }
}
