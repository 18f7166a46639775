/*
 * Books experience as a kind of award: whatever gives NWJY ends up in learn. It raises her level
 * as far as the experience reaches, keeps the remainder in her purse, adds the stamina and tells
 * the client. When the new level opens runs, the schedule is sent along too.
 */
import { itemtype } from '#core/names/items'
import { opens_runs, schedule } from '../calendar'
import type { Visit } from '../define'
import type { Gives } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { purse, total_of } from './purse'

const { NWJY, TILI } = itemtype

/** Adds experience, and the levels that it reaches. Each brings as much stamina as its number: the first don't pay for the next. */
function learn(visit: Visit, exp: number): void {
  const own = purse(visit.player)
  const player = profile(visit.player)
  const needs = new Map(rows('LEVEL').map(({ id, Exp }) => [id, Number(Exp)]))
  let rest = (own[NWJY] ?? 0) + exp
  const before = player.user_lv
  let stamina = 0
  // With needs of 100 and 150 at levels 1 and 2, 300 experience leads from level 1 to 3, leaves 50
  // and brings 2 + 3 = 5 stamina. Without a row for the next level the loop stops and the rest is
  // kept.
  for (let need = needs.get(player.user_lv); need && rest >= need && needs.has(player.user_lv + 1); ) {
    rest -= need
    player.user_lv++
    stamina += player.user_lv
    need = needs.get(player.user_lv)
  }
  own[NWJY] = rest
  own[TILI] = total_of(visit.player, TILI, stamina)
  // Without a new level this is false, which spreads to nothing, so the message holds just exp.
  const risen = player.user_lv > before && { level: player.user_lv, tili: own[TILI] }
  visit.say('SC_USER_EXP_UP', { exp: rest, ...risen })
  if (opens_runs(before, player.user_lv)) visit.add('SC_ACTY_INFO', schedule(visit))
}

export const gives: Gives = { [NWJY]: (visit, { shuliang }) => learn(visit, shuliang) }
