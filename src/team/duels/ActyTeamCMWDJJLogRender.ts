/*
 * Draws one duel of the log with a fighter on either side, the total score and how long ago it
 * was. The fields of a duel end in 1 or 2 for its two fighters, so the row first decides which of
 * them stands on the left and then reads both through head_of and fighter.
 */
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { Head } from '#ui/people/TXUI'
import type { Duel } from '../state/careers/duel'
import { CAREER_ACT } from '../state/challenge/variants'
import skin from './ActyTeamCMWDJJLogRender.skin.xml'

/** A duel, and whose it is: among those of everybody the winner stands first. */
export interface DuelNote {
  duel: Duel
  own: boolean
}

/** Her name, her career with its level, and her power. */
function fighter({ career, ...duel }: Duel, place: 1 | 2): string {
  // Careers are keyed by user id. A fighter without an entry gets career 0 and level 0, and no
  // career name if the table lacks that type.
  const { career_id = 0, level = 0 } = career[duel[`user_id${place}`]] ?? {}
  const name = ApiTool.getAPINode('CMWDUNLOCK', { type: career_id })?.name ?? ''
  return Tools.format(Lang.duel_fighter, duel[`name${place}`], name, level, amount_text(duel[`zhanli${place}`]))
}

const head_of = (duel: Duel, place: 1 | 2): Head => ({
  avatar: duel[`avatar${place}`],
  frame_id: duel[`frame_id${place}`],
})

/** A duel that was fought. */
export class ActyTeamCMWDJJLogRender extends row(skin)<DuelNote> {
  override init_render(): void {
    this.oz_evter(this.watch_b, 'touchTap', () => {
      // Read at the tap, as the row may hold another duel by then.
      const room_id = this.data?.duel.id ?? 0
      Tools.cs_data({ t: OZ_NETS.CS_CMJJ_LOG_DETAIL, act_id: CAREER_ACT, room_id })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { duel, own } = this.data
    const { user_id1, win_user_id, total_score, update_time } = duel
    const first = own ? Main.USER_ID : win_user_id
    // With user_id1 5, winner 8 and own false, first is 8, so the sides become 2 and 1: the winner
    // stands left and is marked as won.
    const [left, right] = user_id1 === first ? ([1, 2] as const) : ([2, 1] as const)
    const [won, lost] = Lang.duel_ends
    // Held at 0 or above, in case update_time is ahead of the clock here.
    const ago = Tools.format(Lang.friend_ago, Tools.format_time3(Math.max(0, server_clock.s_time - update_time)))
    this.left_tx.show(head_of(duel, left))
    this.right_tx.show(head_of(duel, right))
    this.left_t.text = `${win_user_id === first ? won : lost}　${fighter(duel, left)}`
    this.right_t.text = `${win_user_id === first ? lost : won}　${fighter(duel, right)}`
    this.facts_t.text = `${Lang.fightjs04}${amount_text(total_score)}　${ago}`
  }
}
