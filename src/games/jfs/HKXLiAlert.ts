/*
 * Shows the balls that favour earns in two lists, and on a tap claims one or opens what it holds.
 * `take` goes by the same `standing_of` as the renderer, so a ball that is drawn as ready is also
 * one that gets claimed.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { is_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { balls } from '../state/jfs/rules'
import skin from './HKXLiAlert.skin.xml'
import { type Ball, HKXLiRender, standing_of } from './HKXLiRender'

/**
 * Places 0 to 5 go into the first list and the rest into the second, so of seven balls the last
 * stands alone.
 */
const IN_ROWS = 6

/** The balls that the queen of flowers throws. A tap catches one, or tells what it holds. */
export class HKXLiAlert extends popup(skin)<void> {
  static override readonly oz_support = () => ['api.RANKPOINT']

  override init_view_by_type(): void {
    for (const list of [this.list, this.last]) {
      list.renderer = HKXLiRender
      this.oz_evter(list, 'itemTap', ({ item }: ListEvent<Ball>) => item && this.take(item))
    }
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.favour_t.text = Tools.format(Lang.hkxx07, retrv('JFSProxy').hkxx_data?.favor.favor ?? 0)
    this.list.data = balls().slice(0, IN_ROWS)
    this.last.data = balls().slice(IN_ROWS)
  }

  private take(ball: Ball): void {
    if (is_ready(standing_of(ball))) Tools.cs_data({ t: OZ_NETS.CS_WXACTY_HKXL_LQ, id: ball.id, act_id: ball.act_id })
    else Tools.pop_view('XQLHeAlert', ball)
  }
}
