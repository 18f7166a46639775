/*
 * Plays single rounds of career-mode battles and checks how the choices of commanded roles end up
 * in the skills and targets of their attacks. `room` builds the battle, and `played` hands in
 * choices keyed by role id, steps through that round and reads the blows back from the show
 * orders. Choices are taken while the battle stands at 'round', so each test has to bring it there
 * before it gives any.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { Lang } from '#core/tables/Lang'
import { field, type Member, role } from '../../testing/fight'
import { give, step, step_alone } from '../road'
import { takeOrders } from '../show'
import type { Battle } from '../state'

const known = (...ids: number[]) => ids.map((skill_id) => ({ skill_id, skill_level: 1 }))
/** A striker: 201 costs 10 and rests, 10 is her plain blow. */
const striker = (nhid: number, more: Member = {}): Member => ({
  mid: 2,
  nhid,
  mp: 20,
  HP: 1e6,
  skill_list: known(201, 202, 10, 12),
  ...more,
})
const boss: Member = { HP: 1e7, mid: 9056, skill_list: known(938103) }

/**
 * The `room_id` decides what happens without a valid choice: a plain blow with it, the best skill
 * without it. A `nhid` makes a role commanded, and 0 counts too, since the test is against
 * undefined.
 */
const room = (
  mode = battle_mode.zdcm,
  stage_data: Record<string, number> = { room_id: 7 },
  more: Member = {},
): Battle => {
  const theirs = mode === battle_mode.cmpvp ? [striker(1)] : [boss, boss]
  return field([striker(0, more), striker(1, more)], theirs, { mode, record: { stage_data } })
}

/** The skills and targets of a round in which these choices were made. */
function played(b: Battle, choices: unknown): Record<number, [skill: number, target: number[]]> {
  // Emptied first, so that the orders taken below belong to this round alone.
  b.show = []
  give(b, 'skills', { choices })
  const round = b.round_num
  // The first condition gets the battle off its waiting point; the second runs until the round
  // number changes or the gate is reached.
  while (b.at === 'round' || (b.round_num === round && b.at !== 'gate')) step(b)
  const blows = takeOrders(b).flatMap((order) => (order.kind === 'attack' ? [order] : []))
  // Keyed by attacker, so a later attack of the same role would replace an earlier one.
  return Object.fromEntries(blows.map(({ id, skill_id, targets }) => [id, [skill_id, targets]]))
}

test('a round of a room waits for its choices', () => {
  const b = room()
  expect(b.need?.kind).toBe('skills')
  const { steps } = b
  step(b)
  expect(b.steps).toBe(steps)
  step_alone(b)
  expect(b.steps).toBe(steps + 1)
})

test('a choice is what its role does, on the target that was chosen', () => {
  const skill = (skill_id: number, target: number[] | null = null) => ({ type: 'skill', skill_id, target })
  // 202 comes without a target and finds both enemies itself, while 201 keeps the one it was
  // given.
  const blows = played(room(), { 1: skill(201, [-2]), 2: skill(202) })
  expect(blows).toMatchObject({ 1: [201, [-2]], 2: [202, [-1, -2]], '-1': [938103, expect.anything()] })
})

// In each case `allowed` yields null, and with a room id `obey` then falls back to a ready skill
// without cooldown, here 10. The word 'constructor' is no array and counts as an empty target
// list; the bare string 'auto' has no `type` property.
test.each<[why: string, choice: unknown, more?: Member]>([
  ['nothing', undefined],
  ['a skill of another career', { type: 'skill', skill_id: 102 }],
  ['a skill that no hero knows', { type: 'skill', skill_id: 17801 }],
  ['one that she cannot pay', { type: 'skill', skill_id: 202 }, { mp: 10 }],
  ['a friend as its target', { type: 'skill', skill_id: 201, target: [2] }],
  ['somebody who is not there', { type: 'skill', skill_id: 201, target: [-5] }],
  ['several targets at once', { type: 'skill', skill_id: 201, target: [-1, -2] }],
  ['no target but a word', { type: 'skill', skill_id: 201, target: 'constructor' }],
  ['no choice at all', 'auto'],
])('a plain blow in place of a choice that may not be made: %s', (_why, choice, more) => {
  expect(played(room(undefined, undefined, more), { 1: choice })[1]?.[0]).toBe(10)
})

test('a skill rests after its use, also for those who choose it', () => {
  const b = room()
  const again = { 1: { type: 'skill', skill_id: 201 } }
  const used = [1, 2, 3, 4, 5].map(() => {
    // Refilled each round, so that a refusal of 201 comes from its rest and not from its cost.
    role(b, 1).mp = 20
    const [skill] = played(b, again)[1] ?? []
    // Goes on to the next round's waiting point, as the input is ignored anywhere else.
    while (b.at !== 'round') step(b)
    return skill
  })
  expect(used).toEqual([201, 10, 10, 10, 201])
})

test('outside of a room, and for members of the computer, the best skill is chosen', () => {
  expect(played(room(battle_mode.zdcm, {}), {})[1]?.[0]).toBe(202)
  expect(played(room(), { 1: { type: 'auto' } })[1]?.[0]).toBe(202)
})

test('both players of a duel command a role, and neither the other', () => {
  // Role 1 makes no choice and strikes plainly, which shows that the choice under -1 does not
  // reach her.
  const blows = played(room(battle_mode.cmpvp), { '-1': { type: 'skill', skill_id: 201, target: [2] } })
  expect(blows).toMatchObject({ 1: [10, [-1]], '-1': [201, [2]] })
})

test('who has fallen still has her say', () => {
  // Emote numbers start at 1, so `skill_id` 2 picks index 1. Role 1 sends the same emote, but she
  // is alive and it is dropped as a skill choice that may not be made.
  Object.assign(Lang, { room_emotes: ['', '好！'] })
  const b = room()
  role(b, 2).hp = 0
  b.show = []
  give(b, 'skills', { choices: { 1: { type: 'bq', skill_id: 2 }, 2: { type: 'bq', skill_id: 2 } } })
  step(b)
  const said = takeOrders(b).flatMap((order) => (order.kind === 'figure' && order.op === 'say' ? [order.id] : []))
  expect(said).toEqual([2])
})
