/*
 * Announces that a relation has risen from before_gxi to gxi, and on closing may lead back to the
 * gifts. Whether it does depends on gift_state in FriendProxy, which is set elsewhere and used up
 * here.
 */
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { colors } from '#ui/theme/colors'

/** A relation has risen. After a gift it leads back to the gifts. */
export class FriendGXUPView extends ResultAlert<FriendEntry & { before_gxi: string; gxi: string }> {
  static override readonly S_NAME = 'FriendGXUPView'

  protected result(): Result {
    const { name, before_gxi, gxi } = this.adata
    return {
      title: Lang.friend_closer,
      picture: { source: 'intimacy_png', width: 260, height: 260 },
      lines: [],
      names: [before_gxi, gxi],
      note: Tools.setStrColor(Lang.hy055, [name, before_gxi, gxi], [colors.ink, colors.red, colors.red]),
    }
  }

  protected override closed(): void {
    const proxy = retrv('FriendProxy')
    // The same entry is passed on, so the gifts open for the same friend. The flag is then
    // cleared, or a later rise without a gift would open them too.
    if (proxy.gift_state) Tools.pop_view('FriendGiftView', this.adata)
    proxy.gift_state = false
  }
}
