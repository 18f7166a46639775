/*
 * Runs the wheel. turn sends the draw, the drawn row comes back through fresh_cview, and show
 * spins to it before it calls show_prize. While the wheel turns a refresh leaves the points as
 * they are, so they do not give the result away; the refresh after the spin brings them up to
 * date.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { why_closed } from '../common/times'
import { countdown_of, title_of } from '../state/entry'
import { TURN, WHEEL } from '../state/wheel/rules'
import skin from './ActyZhuanPanAlert.skin.xml'

function tell_rules(): void {
  const textFlow: TextRun[] = [
    { text: `${Lang.acty_zhuanpan001}${Lang.acty_zhuanpan002}${Lang.acty_zhuanpan003}` },
    { text: Lang.acty_zhuanpan004, style: { textColor: colors.red, underline: true } },
    { text: Lang.acty_zhuanpan005 },
  ]
  Tools.pop_view('GeneralExplainAlert', { title: Lang.acty_ty001, textFlow })
}

/** The lucky wheel. */
export class ActyZhuanPanAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.ROTARYAWARD']

  override init_view_by_type(): void {
    this.wheel.set_data(
      ApiTool.getAPI('ROTARYAWARD').map(({ award_type: type, award_id: id, num }) => ({ type, id, num })),
    )
    // The cost is only shown. turn does not compare it with what she owns, and leaves that to the
    // server.
    this.turn_b.set_cost({ type: TURN.type, id: TURN.id, xh: TURN.num })
    this.oz_evter(this.turn_b, 'touchTap', this.turn)
    this.oz_evter(this.swap_b, 'touchTap', () => Tools.pop_view('ActyZhuanPanDHAlert'))
    this.oz_evter(this.help_b, 'touchTap', tell_rules)
    this.fresh_cview()
  }

  /** With the row that she has drawn the wheel turns to it. */
  override fresh_cview(drawn?: number): void {
    const run = retrv('Acty2Proxy').get_acty(WHEEL)
    this.alert_title_t.text = title_of(run)
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.turn_b.dimmed = !run || !!why_closed(run)
    // drawn is the id of a row, and the wheel needs its place: with ids 11, 12 and 13, a drawn 12
    // gives place 1. This holds because the wheel was filled from the same table in the same
    // order.
    if (drawn) void this.show(ApiTool.getAPI('ROTARYAWARD').findIndex(({ id }) => id === drawn))
    else if (!this.wheel.is_turning)
      this.points_t.text = Tools.format(Lang.acty_zhuanpan006, retrv('ActyProxy').zhuanpan_jifen)
  }

  private async show(place: number): Promise<void> {
    // An id that is not in the table gives -1, which becomes place 0.
    await this.wheel.spin(Math.max(0, place))
    // This stands outside the check of the stage, so the prize is shown even if the window has
    // gone when the spin ends. Only the redraw needs the window.
    retrv('ActyProxy').show_prize()
    if (this.onStage) this.fresh_cview()
  }

  private turn(): void {
    const run = retrv('Acty2Proxy').get_acty(WHEEL)
    const closed = why_closed(run)
    // A tap during a spin is dropped without a word, even if the run has closed meanwhile.
    if (this.wheel.is_turning) return
    if (closed) Tools.float(closed)
    else Tools.cs_data({ t: OZ_NETS.CS_ZHUANPAN_CHOU })
  }
}
