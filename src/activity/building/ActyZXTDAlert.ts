/*
 * Shows the shelf that pack_shelf builds, drawn with BuildPackRender, so this window and the packs
 * tab of the tower screen list the same rows in the same dress.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import type { PackRow } from '../common/packs'
import { BuildPackRender, pack_shelf } from './BuildPackRender'

/** The gift packs of the tower, for who lacks the coins of its draws. */
export class ActyZXTDAlert extends WaresAlert<PackRow> {
  static override readonly S_NAME = 'ActyZXTDAlert'
  static override readonly oz_support = () => ['ACTY146_LIBAO', 'LIBAO', 'RECHARGE'].map((name) => `api.${name}`)

  protected readonly title = Lang.hd126[2]
  protected override readonly renderer = BuildPackRender

  /**
   * The shelf is built anew at each call. The spread keeps its rows and countdown, and only the
   * button is added here.
   */
  protected tabs = (): Shelf<PackRow>[] => [
    {
      ...pack_shelf(),
      button: {
        label: Lang.acty_ty001,
        action: () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_build_libao' }),
      },
    },
  ]
}
