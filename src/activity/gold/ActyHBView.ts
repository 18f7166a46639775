import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { PacketAlert, type PacketContent } from '../common/PacketAlert'
import { luckiest } from '../state/gold/packets'
import { wish_of } from './ActyHBRender'
import { GoldShareRender, type ShownShare } from './GoldShareRender'

/** An opened packet of gold. She has `opened` it just now, or only looks at it. */
export class ActyHBView extends PacketAlert<ShownShare, Replies['SC_HONGBAO_CK'] & { opened: boolean }> {
  static override readonly S_NAME = 'ActyHBView'
  static override readonly oz_support = () => ['api.REDDEC']

  protected readonly renderer = GoldShareRender

  protected content(): PacketContent<ShownShare> {
    const { red_inf, all_info } = this.adata
    const most = luckiest(all_info)
    return {
      from: red_inf.name,
      wish: wish_of(red_inf),
      shares: all_info
        .map((share) => ({ ...share, best: share.diamond_num === most }))
        .toSorted((a, b) => b.diamond_num - a.diamond_num),
      count: Tools.format(Lang.acty_hb007, all_info.length, red_inf.people_limit, red_inf.total),
    }
  }

  /** What she has found is shown when she has read who else has. */
  override on_remove(): void {
    super.on_remove()
    if (this.adata.opened) Tools.notice(OZ_NOTICE.SHOW_AWARD)
  }
}
