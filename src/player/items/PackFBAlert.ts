import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { Label } from '#engine/text/Label'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import skin from './PackFBAlert.skin.xml'

/** The reel turns fast after the first of these ticks, and from the second on slowly, until the factor comes. */
const WARM = 6
const SLOW = 28
/** Where a number comes in, rests and leaves. */
const BELOW = 240
const MIDDLE = 58
const ABOVE = -124
/** ms for which the factor stands. */
const SHOWN = 1000

const slide_of = (tick: number): number => (tick <= WARM ? 600 : tick < SLOW ? 300 : 1200)

/** Rolls the factor of a doubling. It closes by itself; then the award is shown. */
export class PackFBAlert extends popup(skin)<undefined> {
  override init_view_by_type(): void {
    this.cell.data = { ...Tools.get_award(retrv('PackProxy').jx_item)[0], chicun: 180 }
    this.roll(1)
  }

  override btn_click(): void {}

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.SHOW_AWARD)
  }

  private roll(tick: number): void {
    const { jx_rate, jx_max_rate } = retrv('PackProxy')
    const factors = Array.from({ length: Math.max(1, jx_max_rate) }, (_, place) => place + 1)
    const next = factors[(tick - 1) % factors.length]
    const last = tick >= SLOW && (next === jx_rate || !factors.includes(jx_rate))
    const look = { text: `×${last ? jx_rate : next}`, size: 104, textColor: colors.red, horizontalCenter: 0, y: BELOW }
    const number = this.reel_g.addChild(Object.assign(styled(new Label(), 'display'), look))
    const ms = slide_of(tick)
    this.oz_tween(number).to({ y: last ? MIDDLE : ABOVE }, ms)
    if (last) this.oz_time(this.close_self, this, ms + SHOWN)
    else {
      this.oz_time(() => this.reel_g.removeChild(number), this, ms)
      this.oz_time(this.roll, this, tick === WARM ? ms : slide_of(tick + 1) / 2, tick + 1)
    }
  }
}
