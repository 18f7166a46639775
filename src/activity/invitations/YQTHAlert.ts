/*
 * Lists the steps of the invitations with their rewards, and leads on to the points shop and to
 * the guests. Opening wires the two buttons once and then draws; fresh_cview reads everything anew
 * from Acty2Proxy, so it can be called again at any time, as the countdown does when it ends.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { why_closed } from '../common/times'
import { countdown_of, title_of } from '../state/entry'
import { INVITES } from '../state/invitations/rules'
import skin from './YQTHAlert.skin.xml'

/** What is left of the stage's height beside the list. */
const AROUND = 680

/** The steps of the invitations. */
export class YQTHAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.YQTH', `data.${OZ_NETS.CS_YQTH_MAIN}`]

  override init_view_by_type(): void {
    this.claims.maxHeight = this.height - AROUND
    this.oz_evter(this.shop_b, 'touchTap', () => Tools.pop_view('YQTHDHAlert'))
    this.oz_evter(this.guests_b, 'touchTap', () => Tools.pop_view('YbxnliView'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { get_acty, invite_steps, guests_ready, jinlan_num } = retrv('Acty2Proxy')
    const run = get_acty(INVITES)
    // One reason serves the whole list: while it is set no step counts as reached, each carries it
    // as too_early, and the way to the guests is taken off.
    const closed = why_closed(run)
    this.alert_title_t.text = title_of(run)
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.points_t.text = String(jinlan_num)
    // A step without a need counts as reached whatever now is, and its text says Lang.some in
    // place of a number. With a need of 5 and now at 3 it is not reached; at 5 it is.
    this.claims.set_data(
      invite_steps.map(
        ({ id, type, need, award, now, done }): Claimable => ({
          text: Tools.format(Lang.invite_steps[type - 1], need ?? Lang.some),
          award,
          now,
          need,
          done,
          too_early: closed,
          reached: (need === undefined || now >= need) && !closed,
          claim: { t: OZ_NETS.CS_YQTH_LQ, act_id: id },
          way: closed ? undefined : () => Tools.pop_view('YbxnliView'),
        }),
      ),
    )
    set_tishi(this.guests_b, guests_ready && !closed)
  }
}
