/*
 * Draws one day of the sign-in list and decides what a tap on it does. DailySignAlert adds a state
 * and a claim callback to each table row, and the renderer acts on those alone, without asking the
 * proxy. Whether the day is due governs its frame, its text colour and its tap alike.
 */
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { open_thing } from '#ui/cells/open_thing'
import { colors } from '#ui/theme/colors'
import { DayState } from '../state/sign_in'
import skin from './DailySignRender.skin.xml'

type SignDay = Row<'DAILYSIGN'> & { state: DayState; claim(): void }

/** The award of one day. A tap claims the one whose turn it is, and tells what the others are. */
export class DailySignRender extends row(skin)<SignDay> {
  private get is_due(): boolean {
    // A missed day counts as due too, since it can be claimed for a price. Without data the answer
    // is false.
    return this.data?.state === DayState.today || this.data?.state === DayState.missed
  }

  override init_render(): void {
    // The check sits inside the handler, so it goes by the row held at the moment of the tap and
    // not by the one at setup.
    this.oz_evter(this, 'touchTap', () => (this.is_due ? this.data?.claim() : open_thing(this, this.cell.data ?? {})))
  }

  override oz_dataChanged(): void {
    // The renderer can be without a row, and then it leaves its parts as they are.
    if (!this.data) return
    const { day, type, item_id, num, vip, state } = this.data
    const has_get = state === DayState.claimed
    this.cell.data = { type, id: item_id, num, chicun: 76, has_get, tishi: state === DayState.today }
    this.cell.selected = this.is_due
    this.day_t.text = state === DayState.missed ? Lang.sign_make_up : day
    this.day_t.textColor = this.is_due ? colors.red : colors.softInk
    this.day_t.bold = this.is_due
    // The double mark goes away once the day is claimed, and it never shows while payments are
    // limited.
    this.double_g.visible = vip > 0 && !has_get && !Tools.pay_limit()
    this.double_t.text = Tools.format(Lang.sign_vip, vip)
  }
}
