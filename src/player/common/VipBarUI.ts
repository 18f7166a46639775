/*
 * Shows how far she is from the next VIP level, beside a button whose label and action the owner
 * supplies through set_data. The tap is wired once and looks up the current action, so set_data
 * can be called again without adding listeners.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { ZIJIN_PER_MONEY } from '../state/products'
import skin from './VipBarUI.skin.xml'

/** Its view preloads the table VIP. */
export class VipBarUI extends widget(skin) {
  private go: (() => void) | undefined

  override pre_init(): void {
    this.oz_evter(this.go_b, 'touchTap', () => this.go?.())
  }

  set_data(label: string, go: () => void): void {
    this.go = go
    this.when_ready(() => {
      const { user_vip, user_payall } = retrv('GameProxy')
      const next = ApiTool.getAPI('VIP').find(({ id }) => id === user_vip + 1)
      // At the top level there is no next row: the maximum falls back to what she has paid, and
      // the bar is hidden.
      const max = Number(next?.Recharge ?? user_payall)
      const rest = Math.ceil((max - user_payall) / ZIJIN_PER_MONEY)
      this.bar.max = max
      this.bar.value = user_payall
      this.bar.visible = !!next
      this.level_t.text = Tools.format(Lang.vip_level, user_vip)
      this.next_t.text = next ? Tools.format(Lang.vip_next, rest, next.id) : Lang.vip_top
      this.go_b.label = label
    })
  }
}
