/*
 * Gives a friend row the button that fits its step in the hand game. offers reads type, which the
 * screen has put on the entry, and play or claim carries the step out. play opens the choice of a
 * hand, claim asks for the prize at once.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { DuelEntry } from '#core/names/messages/social'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FriendItemRender } from '../common/FriendItemRender'
import type { PlayerRow } from '../common/PlayerRowRender'
import { duel_step, outcome_of } from '../state/duels'

/** A friend to challenge, a challenge to answer or a game whose prize waits: `type` is the step. */
export class LingTuZLFriendRender extends FriendItemRender<DuelEntry> {
  static override readonly S_NAME = 'LingTuZLFriendRender'

  protected override look(entry: DuelEntry): PlayerRow {
    const shown = super.look(entry)
    // Entries with a time show it in place of the usual line; plain friends have none.
    return entry.time ? { ...shown, line: Tools.format_time(entry.time) } : shown
  }

  protected override offers(entry: DuelEntry): PlayerRow {
    const { type, user_id, self_sci = 0, to_sci = 0 } = entry
    // Both hands are known at this step, so the outcome can stand on the button before the prize
    // is taken.
    if (type === duel_step.claim) {
      const label = `${Lang.duel_outcomes[outcome_of(self_sci, to_sci)]} · ${Lang.friend_receive}`
      return { buttons: [{ label, ts: true, action: () => claim(entry) }] }
    }
    const answers = type === duel_step.answer
    // A friend already challenged gets a finished mark and no button. Answers skip this check,
    // since a challenge sent to someone must not block the reply to theirs.
    if (!answers && retrv('UnionProxy').is_lingtu_has_send(user_id)) return { done: Lang.ltuzl19 }
    return { buttons: [{ label: Lang.duel_tabs[answers ? 1 : 0], ts: answers, action: () => play(entry) }] }
  }
}

/**
 * An entry without a type counts as a challenge. The token is needed only for that; an answer
 * opens without one.
 */
function play({ user_id, type = duel_step.challenge, id = 0 }: DuelEntry): void {
  if (Number(user_id) === Main.USER_ID) Tools.float(Lang.uniontrail218)
  else if (type === duel_step.challenge && !retrv('PackProxy').get_item_num(OZ_ITEM.lingtuq)) Tools.float(Lang.sli07)
  else Tools.pop_view('LingTuCQuanAlert', { to_id: user_id, type, id })
}

function claim({ id = 0, time = 0 }: DuelEntry): void {
  // Stored before the request, so the time is there when the answer comes.
  retrv('UnionProxy').tx_limit_time = time
  Tools.cs_data({ t: OZ_NETS.CS_LINGTU_RECV, id })
}
