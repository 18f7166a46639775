/*
 * Lists the gifts of REALNAMESIGN against the days logged in, and counts down the time left to
 * play. The rest is reckoned anew from the deadline in GameProxy and the server clock, once a
 * second and after a refresh, so no counter has to be kept in step. That one number rules the foot
 * text, the touches on the claims and the buttons.
 */
import { retrv } from '#core/facade/proxies'
import { shiming_state } from '#core/host/realname'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { type Gifts, GiftsAlert } from '../common/GiftsAlert'

/** Seconds that she may still play; endless where nobody counts. */
function time_left(): number {
  // Without a deadline the sum is infinity less the clock, which stays infinite and never counts
  // as over.
  const { zaixian_time = Number.POSITIVE_INFINITY } = retrv('GameProxy')
  return Tools.get_shiming_state() === shiming_state.verified
    ? Number.POSITIVE_INFINITY
    : zaixian_time - server_clock.s_time
}

function status(): string {
  const rest = time_left()
  // A rest of 0 or less gives the closing text and 90 gives the label with 90 seconds formatted.
  // An infinite rest gives false, which the filter below drops, so no blank line follows the
  // state.
  const time = rest <= 0 ? Lang.shiming04 : Number.isFinite(rest) && `${Lang.shiming05}${Tools.format_second(rest)}`
  return [Lang.shiming003[Tools.get_shiming_state()], time].filter(Boolean).join('\n')
}

/** The gifts for the days after her registration. Once her time is over she can neither claim them nor close it. */
export class ShiMingLjdlAlert extends GiftsAlert {
  static override readonly S_NAME = 'ShiMingLjdlAlert'
  static override readonly oz_support = () => ['api.REALNAMESIGN']

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.oz_interval(() => this.count_down(), this, 1000)
  }

  override fresh_cview(): void {
    super.fresh_cview()
    // Sets foot and claims at once, without waiting up to a second for the next tick.
    this.count_down()
  }

  private count_down(): void {
    this.foot_t.text = status()
    this.claims.touchChildren = time_left() > 0
  }

  override btn_click(event: TouchEvent): void {
    if (time_left() <= 0) return
    super.btn_click(event)
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }

  /**
   * With login_day 3, the row for day 5 reads 3 of 5 and is not reached, while the row for day 2
   * is capped at 2 of 2 and is reached. In the state none no row counts as reached, whatever the
   * days.
   */
  protected gifts(): Gifts {
    const { login_day, lq } = retrv('GameProxy').sm_lq_rec
    const state = Tools.get_shiming_state()
    const unknown = state === shiming_state.none
    return {
      title: Lang.name_title,
      banner: 'banner-study_png?thing:seal',
      note: Lang.shiming001,
      foot: status(),
      button: unknown ? { label: Lang.name_go, go: Tools.shiming_check } : undefined,
      rows: ApiTool.getAPI('REALNAMESIGN').map(({ day, award }) => ({
        text: Tools.format(Lang.shiming002, Math.min(login_day, day), day),
        award,
        reached: !unknown && login_day >= day,
        done: lq.includes(day),
        too_early: unknown ? Lang.shiming004 : Lang.elfcy013,
        claim:
          state === shiming_state.review
            ? () => Tools.float(Lang.shiming011)
            : { t: OZ_NETS.CS_SHIMING_LJLQ, act_id: day },
      })),
    }
  }
}
