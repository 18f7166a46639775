/*
 * Adds to a member's row what she has given and, unless has_send is set, a button for giving to
 * her. A tap runs `give`, which either opens the giving view or floats the reason why not.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { PlayerRow } from '#social/common/PlayerRowRender'
import { amount_text } from '#ui/cells/amounts'
import type { GiftMember } from '../state/gifts/Gifts'
import { MemberRender } from './MemberRender'

/** A member to give to, with what she has given herself. */
export class GiftMemberRender extends MemberRender<GiftMember> {
  static override readonly S_NAME = 'GiftMemberRender'

  protected override more(member: GiftMember): PlayerRow {
    const line = `${Lang.acty228_01[2]} ${amount_text(member.score)}`
    if (member.has_send) return { line, done: Lang.acty228_07 }
    // Her own row keeps the button but dimmed; `give` checks for herself again.
    const dimmed = member.user_id === Main.USER_ID
    return { line, buttons: [{ label: Lang.acty228_05, dimmed, action: () => give(member) }] }
  }
}

/**
 * The first refusal that applies is shown: event over, then herself, then none of the channel's
 * items owned. A channel without an act has no end to check, and at endTime itself giving still
 * works.
 */
function give({ user_id, channel }: GiftMember): void {
  const run = channel.act ? retrv('Acty2Proxy').get_acty(channel.act) : undefined
  if (run && Tools.s_time > run.endTime) Tools.float(Lang.acty228_08)
  else if (user_id === Main.USER_ID) Tools.float(Lang.uniontrail218)
  else if (channel.items.some((id) => Tools.get_item_num(id))) Tools.pop_view('UnionMJSFZLAlert', { user_id, channel })
  else Tools.float(Lang.sli07)
}
