/*
 * Sets up the contest's views so that each can be opened on its own, in a chosen hour of the game
 * and with a player who has something to show. Most states run `played` first, which writes
 * honours and two won duels to the server's side. Parameters are functions, since what is asked
 * depends on the moment of opening.
 */
import { retrv } from '#core/facade/proxies'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { fight_rivals } from '#dev/server/guild_duels'
import { honours } from '#dev/server/honours'
import type { States } from '#engine/skin/States'
import { war_asks } from '../state/seasons/asks'
import { guild_war } from '../state/seasons/wars'

const act_id = guild_war.jzjj
/** What is asked depends on the hour of the game. */
const param = () => ({ net: war_asks(act_id) })
const who = 'act237_h9'

/** She has won twice. */
function played(visit: Visit): void {
  honours(visit.player).badge = 640
  honours(visit.player).frame = 320
  fight_rivals(visit, act_id, { won: 2 })
}

const grown = (old_lv: number) =>
  member('HuiZhangRes', {
    who,
    // HuiZhangRes takes no parameters: it reads the change from GameProxy, so that is where it is
    // put. `grown(3)` gives a step from 3 to 4.
    param() {
      retrv('GameProxy').hz_info = { old_lv, new_lv: old_lv + 1 }
      return undefined
    },
  })

export const states: States = {
  contest: member('UnionJingJiScreen', { who, param, prepare: played }),
  podium: member('UnionJingJiPHScreen', { who: 'act237_over', prepare: played }),
  tasks: member('UnionYZXBAlert', { who, param, prepare: played }),
  members: member('UnionJingJiXqAlert', { who, param, prepare: played }),
  honours: member('UnionJingjiRYAlert', { who, prepare: played }),
  levels: member('UnionJingjiRYYLAlert', { who, prepare: played }),
  new_look: grown(3),
  grown: grown(4),
  bonus: member('UnionJingJiJJAlert', { who, param, prepare: played }),
}
