/*
 * Offers the player the group and closes at the tap; what to do with a lasting refusal is
 * described in refusal, which OfferAlert works with.
 */
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { dressed } from '#ui/base/view'
import { OfferAlert } from './OfferAlert'
import skin from './WxUnionJoinAlert.skin.xml'

/** Invites the player into the channel's group of players. */
export class WxUnionJoinAlert extends dressed(OfferAlert, skin) {
  static override readonly oz_support = () => ['res.wxunionjoin']

  protected override readonly refusal = {
    key: OZ_COMMON.OZ_WXUNION_JOIN,
    mark: 'wxunion_join',
    question: Lang.wxunionjoin,
    keep: () => Tools.close_pop(),
  }

  override btn_click(event: TouchEvent): void {
    // Any other button whose tap arrives here just closes the offer, without opening the group's
    // pop-up.
    if (event.currentTarget === this.ok_b) Tools.pop_join_alert()
    this.close_self()
  }
}
