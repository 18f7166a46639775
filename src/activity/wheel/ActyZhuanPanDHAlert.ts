/*
 * Puts the rows of ROTARYEXCHANGE on one shelf, with her points as its note, for
 * ActyZhuanPanRender to draw. It asks for no run and sets no countdown, so the rows are listed
 * whatever the times of the wheel.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { ActyZhuanPanRender } from './ActyZhuanPanRender'

/** What the points buy. */
export class ActyZhuanPanDHAlert extends WaresAlert<Row<'ROTARYEXCHANGE'>> {
  static override readonly S_NAME = 'ActyZhuanPanDHAlert'
  static override readonly oz_support = () => ['api.ROTARYEXCHANGE']

  protected readonly title = Lang.wheel_swap
  protected override readonly renderer = ActyZhuanPanRender

  protected tabs(): Shelf<Row<'ROTARYEXCHANGE'>>[] {
    // Read at each call, so a redraw shows the current points.
    const note = Tools.format(Lang.acty_zhuanpan006, retrv('ActyProxy').zhuanpan_jifen)
    return [{ rows: ApiTool.getAPI('ROTARYEXCHANGE'), note }]
  }
}
