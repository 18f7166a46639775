/*
 * Shows how a hand game ended, with both players, their hands and the prize. is_suc is seen from
 * the player's side and decides everything else: title, marks and prize.
 */
import type { DuelEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { duel_outcome } from '../state/duels'
import { face_of, own_face } from '../state/face'
import skin from './LingTuCQuanResult.skin.xml'
import { prize_cell } from './prize'

interface DuelResult {
  to_cd: DuelEntry
  self_sci: number
  to_sci: number
  is_suc: duel_outcome
}

/** Both hands, and what hers has won. */
export class LingTuCQuanResult extends popup(skin)<DuelResult> {
  override init_view_by_type(): void {
    const { to_cd, self_sci, to_sci, is_suc } = this.adata
    const own = own_face()
    const other = face_of(to_cd)
    const won = is_suc === duel_outcome.win
    const lost = is_suc === duel_outcome.lose
    this.alert_title_t.text = Lang.duel_outcomes[is_suc] ?? ''
    this.own_tx.show(own)
    this.own_t.text = own.name
    // The winning hand is marked and the losing one faded, and the other side gets the reverse. In
    // a draw both flags are false and the hands look alike.
    this.own_hand.data = { hand: self_sci, chosen: won, beaten: lost }
    this.other_tx.show(other)
    this.other_t.text = other.name
    this.other_hand.data = { hand: to_sci, chosen: lost, beaten: won }
    this.prize.data = prize_cell(is_suc)
  }
}
