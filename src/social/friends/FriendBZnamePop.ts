/*
 * Asks for a private name for a friend and sends it with the friend's user_id from adata. One
 * constant sets both the limit and the number in the hint, so the two agree.
 */
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AskTextAlert, type TextQuestion } from '../common/AskTextAlert'
import { LONGEST_REMARK } from '../state/friends'

/** Gives a friend a name that only the player sees. */
export class FriendBZnamePop extends AskTextAlert<Pick<FriendEntry, 'user_id'>> {
  static override readonly S_NAME = 'FriendBZnamePop'

  protected question(): TextQuestion {
    return {
      title: Lang.friend_remark,
      prompt: Lang.hd150,
      empty: Lang.beizhu01,
      filtered: true,
      longest: LONGEST_REMARK,
      hint: Tools.format(Lang.hzs16, LONGEST_REMARK),
      // The form is checked by check_name_form before anything is sent.
      objection: (text) => (Tools.check_name_form(text, 'zw') ? undefined : false),
      send: (beizhu) => ({ t: OZ_NETS.CS_FRIEND_BEIZHU, to_id: this.adata.user_id, beizhu }),
    }
  }
}
