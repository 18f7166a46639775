/*
 * Fills seat_list with the seats of the shown gem, read anew from the inlay_zhenbao_info of
 * HeroProxy at each fresh_pop; when nothing is shown, the list stays as it was.
 */
import { seats } from '#core/battle/power/sources/seats'
import { retrv } from '#core/facade/proxies'
import type { Shown } from '#hero/common/CultivateAlert'
import { ZhenBaoXQianRender } from '#hero/common/ZhenBaoXQianRender'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemXQUI.skin.xml'

/** The treasures in a gem. */
export class GemXQUI extends widget(skin) {
  override pre_init(): void {
    this.seat_list.renderer = ZhenBaoXQianRender
  }

  fresh_pop(shown?: Shown<GemRecord>): void {
    if (shown) this.seat_list.data = seats(shown.info, retrv('HeroProxy').inlay_zhenbao_info)
  }
}
