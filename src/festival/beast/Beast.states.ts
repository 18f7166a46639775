/*
 * Sets up the states in which the beast's views can be looked at. Each entry names a member and a
 * view, and may also prepare the kept data or walk on by taps. Preparation changes the server's
 * side, so the view is reached with that data already there.
 */
import { OZ_NETS } from '#core/names/nets'
import type { Game } from '#dev/member/Game'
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
  // Energy with an offer brings the healer's choice, and life 0 brings the striker's revival, so
  // one preparation serves both "fallen" and "boons".
  Object.assign(kept(run), { energy: 10, offer: [17, 2, 6] })
  kept(run).wounds.hp[1] = 0
}

/** Past the servers of her zone, which greet her. */
async function enter(game: Game, ...taps: string[]): Promise<void> {
  await game.settle(3500)
  await game.tap('进入战区', ...taps)
}

export const states: States = {
  awake: member('Acty264Screen', { who, walk: enter }),
  fallen: member('Acty264Screen', { who, prepare: worn, walk: enter }),
  boons: member('Acty264Screen', { who, prepare: worn, walk: (game) => enter(game, '择福') }),
  bonus: member('Acty264Screen', { who, walk: (game) => enter(game, '祝福') }),
  skill: member('Acty264SkillAlert', { who, param: { hero_id: 136 } }),
  help: member('Acty264YZAlert', { who, param: { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id }] } }),
  tasks: member('Acty264AwardAlert', { who }),
  supply: member('Acty264SFBJScreen', { who }),
  over: member('Acty264RankEnterAlert', { who: 'act264_over' }),
}
