/*
 * Fills the shared pack pop-up with the gift for sharing, at a price of 0. Buying it asks the host
 * to share, and the gift waits for the host's answer.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'
import { SHARE_GIFT } from '../state/shares'

/** What the first share of each day brings. */
export class ActyFXYLiAlert extends PackAlert {
  static override readonly S_NAME = 'ActyFXYLiAlert'

  protected pack(): ShownPack {
    return {
      id: 0,
      price: 0,
      award: SHARE_GIFT,
      name: Lang.share_gift,
      note: Lang.share_gift_note,
      picture: 'thing-gift_png',
      scene: 'scene-street_jpg',
      tag: Lang.share_button,
      // Nothing is granted here: the tap only starts the share.
      buy: () => Tools.ts_share_game('share_xnl'),
    }
  }
}
