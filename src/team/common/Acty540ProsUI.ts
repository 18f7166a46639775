/*
 * Shows the prosperity of one city map and, for a moment, the amount by which it changed. set_data
 * keeps the map id, which a tap passes on to the alert.
 */
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './Acty540ProsUI.skin.xml'

/** A change is seen that long. */
const STAYS = 1000

export class Acty540ProsUI extends widget(skin) {
  /**
   * Zero means that no map is set yet, and a tap then does nothing.
   */
  private map = 0

  override pre_init(): void {
    this.oz_evter(this, 'touchTap', () => this.map && Tools.pop_view('Acty540FRDAlert', { map_id: this.map }))
  }

  set_data(map: number): void {
    this.when_ready(() => {
      this.map = map
      this.sum_t.text = String(retrv('Acty533Proxy').cal_city_prosperity(map))
    })
  }

  show_change(by: number): void {
    // Only a gain needs its sign added, since a loss brings its own: 5 gives "+5" in gold, -5
    // gives "-5" in rose.
    this.change_t.text = by > 0 ? `+${by}` : String(by)
    this.change_t.textColor = by > 0 ? colors.gold : colors.rose
    this.change_t.visible = true
    this.oz_time(
      () => {
        this.change_t.visible = false
      },
      this,
      STAYS,
    )
  }
}
