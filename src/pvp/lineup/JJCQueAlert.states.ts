/*
 * Sets up two views of the lineup window: an attack with an opponent and a running cool-down, and
 * a defence, which needs neither.
 */
import { retrv } from '#core/facade/proxies'
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { combat } from '#dev/server/faces'
import { residents } from '#dev/server/others'
import type { States } from '#engine/skin/States'

/** A resident stands opposite, and the last challenge has not cooled down. */
async function opposed(game: Game): Promise<void> {
  // In a world without residents the player's own combat data stand in for the opponent's.
  const combatData = combat(residents(game.visit.world)[0] ?? game.visit.player)
  const cur_enemy = { query: combatData.query, zl: combatData.zl, combatData }
  Object.assign(retrv('JingJiProxy'), { cur_enemy, my_chance: 3, res_time: Tools.s_time + 90 })
  // The proxy was filled behind the window's back, so the change must be announced before the view
  // settles.
  state_changed()
  await game.settle()
}

export const states: States = {
  attack: member('JJCQueAlert', { who: 'top1', param: lingyao_team_type.jjc_att, walk: opposed }),
  defence: member('JJCQueAlert', { param: lingyao_team.nhjjcs1 }),
}
