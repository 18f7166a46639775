/*
 * Calls the handlers directly, as one of two roles at a fixed time, and compares the states they
 * answer with. The order of calls matters, since each step builds on what the earlier ones left
 * behind.
 */
import { expect, test } from 'vitest'
import { raid_ask, raid_end, raid_fight } from '#pvp/state/raid_rules'
import { two_roles } from '../two_roles'
import { trial_duels } from './duel_trial'
import { handlers } from './raids'

/**
 * Four in the morning UTC is noon at UTC+8.
 */
const NOON = Date.UTC(2026, 2, 4, 4)
const RESULT = { stage: 1, type: raid_end.fought, left: 0 }
const BEGIN = { stage: 1, type: raid_ask.fight }
const SWEEP = { stage: 1, type: raid_end.swept }

test('only a battle that has begun fells a boss, and only once; who has felled him can do so again until he rests', () => {
  const { her, as } = two_roles('act189', NOON)
  const battle = (ask: typeof RESULT | typeof SWEEP) => handlers.CS_KFJJC4_BATTLE?.(ask, as(her))
  handlers.CS_KFJJC4_MAIN?.({}, as(her))
  // Nothing has been begun or felled yet, so a result has no grant to use up and a sweep has no
  // earlier victory to repeat.
  expect([battle(RESULT)?.state, battle(SWEEP)?.state]).toEqual([raid_fight.faulty, raid_fight.bad])
  handlers.CS_KFJJC4_FRESH?.({ ...BEGIN, stage: 2 }, as(her))
  expect(battle({ ...RESULT, stage: 2 })?.state).toBe(raid_fight.locked)
  handlers.CS_KFJJC4_FRESH?.(BEGIN, as(her))
  // A result that is no number is refused before the grant is used, so the battle just begun can
  // still be reported below.
  expect(battle({ ...RESULT, left: Number.NaN })?.state).toBe(raid_fight.faulty)
  expect([battle(RESULT), battle(RESULT)].map((reply) => reply?.state)).toEqual([raid_fight.done, raid_fight.faulty])
  // The battle and two sweeps make three victories, after which the boss rests.
  expect([1, 2, 3].map(() => battle(SWEEP)?.state)).toEqual([raid_fight.done, raid_fight.done, raid_fight.resting])
})

test('the hero who duels alone meets only who is on the list, and nobody again who has fallen', () => {
  const { her, as } = two_roles('act249', NOON)
  const pvp_id = trial_duels.CS_DX_MAIN({}, as(her)).pvp_inf?.[0]?.id ?? 0
  const end = { act_id: 249, self_hp: 50, other_hp: 0, anger: 0, toAnger: 0 }
  const duel = (id: number) => trial_duels.CS_DX_JS({ ...end, pvp_id: id }, as(her)).state
  expect([duel(99), duel(pvp_id), duel(pvp_id)]).toEqual([0, 6, 3])
})
