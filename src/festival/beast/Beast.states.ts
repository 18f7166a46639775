import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import { act_run } from '#dev/server/calendar'
import type { Visit } from '#dev/server/define'
import { kept } from '#dev/server/handlers/beast'
import type { States } from '#engine/skin/States'

const who = 'act264'
const act_id = 264

/** Her healer has gathered all energy, and her hero has fallen. */
function worn(visit: Visit): void {
  const run = act_run(visit, act_id)
  if (!run) throw new Error('The beast does not run')
  Object.assign(kept(run), { energy: 10, offer: [17, 2, 6] })
  kept(run).wounds.hp[1] = 0
}

export const states: States = {
  awake: member('Acty264Screen', { who }),
  fallen: member('Acty264Screen', { who, prepare: worn }),
  boons: member('Acty264Screen', { who, prepare: worn, walk: (game) => game.tap('择福') }),
  skill: member('Acty264SkillAlert', { who, param: { hero_id: 136 } }),
  help: member('Acty264YZAlert', { who, param: { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id }] } }),
  tasks: member('Acty264AwardAlert', { who }),
  supply: member('Acty264SFBJScreen', { who }),
  over: member('Acty264RankEnterAlert', { who: 'act264_over' }),
}
