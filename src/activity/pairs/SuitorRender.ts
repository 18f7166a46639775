/*
 * Adds a button for proposing to a friend's row. It still answers a tap when dimmed: the reason
 * floats up instead of the proposal opening.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { FriendEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FriendItemRender } from '#social/common/FriendItemRender'
import { face_of } from '#social/state/face'
import { why_closed } from '../common/times'
import { PAIRS, proposal } from '../state/pairs/records'

/** A friend whom she may ask to become her companion. */
export class SuitorRender extends FriendItemRender {
  static override readonly S_NAME = 'SuitorRender'

  protected override offers(entry: FriendEntry) {
    // Entries that pass this check get no button at all.
    if (Tools.check_is_zskf(entry.user_id)) return {}
    const run = retrv('Acty2Proxy').get_acty(PAIRS)
    // Her own bond is told before the event's times; a `tp_id` of 0 falls through to `why_closed`.
    const bound = retrv('TongPaoProxy').tp_id && Lang.acty15301
    const closed = bound || why_closed(run)
    const action = () => (closed ? Tools.float(closed) : Tools.pop_view('Acty153Heart', proposal_to(entry)))
    return { buttons: [{ label: Lang.pair_ask, action, dimmed: !!closed }] }
  }
}

function proposal_to(entry: FriendEntry) {
  const user_id = Number(Main.USER_ID)
  // A `msg_id` of 0 marks a draft, which the popup offers to send. The ids are spread after the
  // face, so `user_id` is hers and not the friend's.
  const ids = { msg_id: 0, user_id, to_id: Number(entry.user_id), send_time: Tools.s_time }
  return { ...face_of(entry), ...ids, type: proposal.waiting }
}
