import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { handlers } from '#dev/server/handlers/guild_wars'
import { honours } from '#dev/server/honours'
import type { States } from '#engine/skin/States'
import { guild_war } from '../state/seasons/wars'

const act_id = guild_war.jzjj
const net = [{ t: OZ_NETS.CS_UNIONPVP_MAIN2, act_id }]
const who = 'act237_h9'

/** She has won twice against those who count most of who shows her face. */
function played(visit: Visit): void {
  honours(visit.player).badge = 640
  honours(visit.player).frame = 320
  const answer = handlers.CS_UNIONPVP_MAIN2?.({ act_id }, visit)
  const rivals = (answer && 'war' in answer && answer.war?.lists[0]?.rivals) || []
  for (const { to_id } of rivals.slice(1, 3)) {
    handlers.CS_UNIONPVP_INFO?.({ act_id, to_id }, visit)
    handlers.CS_UNIONPVP_FIGHTJS?.({ act_id, to_id, sl: 'succ', detail: '{}' }, visit)
  }
  handlers.CS_UNIONPVP_MAIN2?.({ act_id }, visit)
}

export const states: States = {
  contest: member('UnionJingJiScreen', { who, param: { net }, prepare: played }),
  podium: member('UnionJingJiPHScreen', { who: 'act237_over', prepare: played }),
  tasks: member('UnionYZXBAlert', { who, param: { net }, prepare: played }),
  members: member('UnionJingJiXqAlert', { who, param: { net }, prepare: played }),
  honours: member('UnionJingjiRYAlert', { who, prepare: played }),
  levels: member('UnionJingjiRYYLAlert', { who, prepare: played }),
  grown: member('HuiZhangRes', {
    who,
    param() {
      retrv('GameProxy').hz_info = { old_lv: 3, new_lv: 4 }
      return undefined
    },
  }),
  bonus: member('UnionJingJiJJAlert', { who, param: { net }, prepare: played }),
}
