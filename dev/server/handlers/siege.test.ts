/*
 * Plays the siege through its handlers with a fresh role for each test, checking what a fight
 * leaves behind and how often friends can help.
 */
import { expect, test } from 'vitest'
import { event_help, siege_fight } from '#festival/state/outcomes'
import { act_run } from '../calendar'
import { event_friends } from '../event_helps'
import { two_roles } from '../two_roles'
import { handlers } from './siege'

const act_id = 511

function come() {
  const { her, as } = two_roles('act511')
  const visit = as(her)
  const run = act_run(visit, act_id)
  if (!run) throw new Error('no siege runs')
  // 136 is the hero whom SIEGE_HEROES names for act 511, so these are the friends that the handler
  // will accept.
  const friends = event_friends(visit, run, 136).map(({ user_id }) => Number(user_id))
  const fight = (stage_id: number, blood: string, own: number, allies: readonly number[] = []) =>
    handlers.CS_JG_FIGHT?.({ act_id, stage_id, blood, own, allies: allies.join('|') }, visit) ?? {}
  const help = (friend_id: number) => handlers.CS_JG_FRIEND_SELECT?.({ act_id, friend_id }, visit).state
  return { friends, fight, help }
}

test('a friend fights beside her once a day, wounds stay on both sides, and who has fallen fights no more', () => {
  const { friends, fight } = come()
  const [first = 0] = friends
  const wounded = fight(1, '500|0|0|0|0|0', 40, [first])
  expect([wounded.state, wounded.update?.revive_flag, Object.values(wounded.update?.blood ?? {})]).toEqual([
    siege_fight.done,
    0,
    [500, 0, 0, 0, 0, 0],
  ])
  // Both refusals come before any wound is stored, so the tower still stands at step 1 for the
  // next fight.
  expect(fight(1, '0|0|0|0|0|0', 40, [first]).state).toBe(siege_fight.no_ally)
  expect(fight(1, '0|0|0|0|0|0', 40, [9999]).state).toBe(siege_fight.no_ally)
  // Reporting 0 for her own life wins the tower but leaves the defender fallen, which is why stage
  // 2 is then refused.
  const won = fight(1, '0|0|0|0|0|0', 0)
  expect([won.update?.revive_flag, won.talentNum, won.update?.step_id, won.personData?.hp]).toEqual([1, 1, 2, 0])
  expect(fight(2, '0|0|0|0|0|0', 100).state).toBe(siege_fight.fallen)
})

test('she helps three friends a day, each once', () => {
  const { friends, help } = come()
  const [first = 0, second = 0, third = 0, fourth = 0] = friends
  // The calls run in order. The repeated friend is answered as twice and uses up no help, so the
  // third friend still passes and the fourth is one too many.
  expect([first, first, second, third, fourth].map(help)).toEqual([
    event_help.done,
    event_help.twice,
    event_help.done,
    event_help.done,
    event_help.used_up,
  ])
})
