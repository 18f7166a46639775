import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { ActyZhuanPanRender } from './ActyZhuanPanRender'

const rules = (): TextRun[] => [
  { text: Lang.acty_zhuanpan001 + Lang.acty_zhuanpan002 + Lang.acty_zhuanpan003 },
  { text: Lang.acty_zhuanpan004, style: { textColor: colors.red, underline: true } },
  { text: Lang.acty_zhuanpan005 },
]

/** What the points buy; with the type "sm" the rules above it. */
export class ActyZhuanPanDHAlert extends WaresAlert<
  Row<'ROTARYEXCHANGE'>,
  { type?: 'sm'; data?: TextRun[] } | undefined
> {
  static override readonly S_NAME = 'ActyZhuanPanDHAlert'
  static override readonly oz_support = () => ['api.ROTARYEXCHANGE']

  protected override readonly renderer = ActyZhuanPanRender

  protected get title(): string {
    return this.adata?.type === 'sm' ? Lang.acty_ty001 : Lang.wheel_swap
  }

  protected tabs(): Shelf<Row<'ROTARYEXCHANGE'>>[] {
    const points = Tools.format(Lang.acty_zhuanpan006, retrv('ActyProxy').zhuanpan_jifen)
    const note = this.adata?.type === 'sm' ? (this.adata.data ?? rules()) : points
    return [{ rows: ApiTool.getAPI('ROTARYEXCHANGE'), note }]
  }
}
