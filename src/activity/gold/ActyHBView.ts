import { Main } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { gold_text, PacketAlert, type PacketContent } from '../common/PacketAlert'
import { type GoldShare, luckiest } from '../state/gold/packets'
import { wish_of } from './ActyHBRender'

/** An opened packet of gold. She has `opened` it just now, or only looks at it. */
export class ActyHBView extends PacketAlert<Replies['SC_HONGBAO_CK'] & { opened: boolean }> {
  static override readonly S_NAME = 'ActyHBView'
  static override readonly oz_support = () => ['api.REDDEC']

  protected content(): PacketContent {
    const { red_inf, all_info } = this.adata
    const most = luckiest(all_info)
    const note = ({ user_id, diamond_num }: GoldShare): string =>
      (diamond_num === most ? Lang.gold_luckiest : '') + (user_id === Main.USER_ID ? Lang.acty_hb018 : '')
    return {
      from: red_inf.name,
      wish: wish_of(red_inf),
      shares: all_info
        .toSorted((a, b) => b.diamond_num - a.diamond_num)
        .map((share) => ({ ...share, line: note(share), done: gold_text(share.diamond_num) })),
      count: Tools.format(Lang.acty_hb007, all_info.length, red_inf.people_limit, red_inf.total),
    }
  }

  /** What she has found is shown when she has read who else has. */
  override on_remove(): void {
    super.on_remove()
    if (this.adata.opened) Tools.notice(OZ_NOTICE.SHOW_AWARD)
  }
}
