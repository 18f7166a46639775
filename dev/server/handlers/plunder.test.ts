/*
 * Plays raids between two roles of one world through the real handlers, and reads the outcome from
 * their answers and from the forts. The `raid` helper asks for a raid and reports it twice, so
 * that a test sees the grant, the result and the refusal of the second report. The world is shared
 * within a test, so the order of its raids matters: a palace that fell earlier is resting in the
 * later lines.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { POINTS } from '#social/state/plunder/rules'
import { new_guardian } from '#stage/state/guardians/records'
import { captives, capture } from '../captives'
import type { Visit } from '../define'
import { fort, full_defence, REST, strike } from '../forts'
import { add_guest, household } from '../household'
import { wound } from '../looks'
import { residents } from '../others'
import { profile } from '../profile'
import { two_roles } from '../two_roles'
import { seconds } from '../World'
import { guardians } from './guardians'
import { handlers } from './plunder'

const raid = (visit: Visit, id: number, sl = 'succ', extra: object = {}) => {
  // The three calls must run in this order: the ask leaves the grant, the first report uses it up,
  // and `again` shows that nothing is left for a second one.
  const state = handlers.CS_LUEDUO_FIGHT?.({ id, ...extra }, visit).state
  const report = () => handlers.CS_LUEDUO_RESULT?.({ id, sl, many: 0, zl: 0 }, visit)
  return { state, result: report(), again: report()?.state }
}

test('a raid reaches the other member: her defence, her rest, her records and her revenge', () => {
  const { world, her, other, as } = two_roles('old1')
  profile(other).user_xlv = 9
  // One point of defence is left, so the won raid below can take just 1, and that 1 makes the
  // palace fall.
  fort(world, other, seconds()).damage = full_defence(other) - 1
  // Asked before the raid, because this call may let a resident raid her first; the points read
  // here are those the raid is paid from.
  const { lueduo = 0 } = handlers.CS_LUEDUO_MINE?.({}, as(her)) ?? {}
  expect(raid(as(her), other.user_id)).toMatchObject({ state: 6, result: { lost: 1, fangyu: 0 }, again: 0 })
  expect(fort(world, her, seconds()).points).toBe(lueduo - POINTS.raid)

  const mine = handlers.CS_LUEDUO_MINE?.({}, as(other))
  expect(mine).toMatchObject({ fangyu: 0, xiuyang: wound(other).until })
  const [record] = handlers.CS_LUEDUO_OTHER?.({ type: 3 }, as(other)).list3 ?? []
  expect(record).toMatchObject({ from_id: her.user_id, name: her.name, jieguo: 0, self_fangyu: 0 })
  expect(raid(as(her), other.user_id).state).toBe(7)
  // Her own palace rests after its fall, which bars her from raiding. The next line gets through
  // only because `fuchou` names the record of the raid she suffered.
  expect(raid(as(other), her.user_id).state).toBe(0)
  expect(raid(as(other), her.user_id, 'fail', { fuchou: record?.id })).toMatchObject({ state: 6, result: { lost: 0 } })
  expect(fort(world, other, seconds() + REST).damage).toBe(0)
})

test('the beasts that guard a palace add to its defence, and to the blows of its raids', () => {
  const { her } = two_roles('old1')
  const plain = [full_defence(her), strike(her)]
  guardians(her).beasts.push({ ...new_guardian(9), star: 3 })
  expect([full_defence(her) - Number(plain[0]), strike(her) - Number(plain[1])]).toEqual([180, 54])
})

test('a raid is won once, when it was granted, and on nobody else', () => {
  const { her, other, as } = two_roles('old1')
  const report = (id: number) => handlers.CS_LUEDUO_RESULT?.({ id, sl: 'succ', many: 1, zl: 1e9 }, as(her)).state
  expect(handlers.CS_LUEDUO_FIGHT?.({ id: her.user_id }, as(her)).state).toBe(1)
  // Neither report has a grant behind it: the raid on herself was refused, and the other was not
  // asked for yet.
  expect([report(her.user_id), report(other.user_id)]).toEqual([0, 0])
  expect(handlers.CS_LUEDUO_FIGHT?.({ id: other.user_id }, as(her)).state).toBe(6)
  // The report on the wrong player comes first, to show that it does not use up the grant for the
  // right one.
  expect([her, other, other].map(({ user_id }) => report(user_id))).toEqual([0, 1, 0])
})

test('a price on a head is paid once, and not anew for each raid of a day', () => {
  const { world, her, as } = two_roles('old1')
  const wanted = residents(world).find((other) => fort(world, other, seconds()).bounties.length)
  const id = wanted?.user_id ?? 0
  const paid = () => raid(as(her), id).result?.awards?.filter(({ type }) => type === itemtype.ZIJIN).length
  // The 0 also shows that the second raid was granted and won, since a refused one has no awards
  // and would give undefined.
  expect([paid(), paid()]).toEqual([1, 0])
})

test('a quick raid needs a claim or ten times the power, whatever the client says', () => {
  const { her, other, as } = two_roles('old1')
  expect(raid(as(other), her.user_id, 'succ', { type: her.user_id }).state).toBe(5)
})

test('a quick raid whose page dies before its spoils come costs nothing', () => {
  const { world, her, other, as } = two_roles('old1')
  const points = () => fort(world, her, seconds()).points
  const before = points()
  expect(handlers.CS_LUEDUO_FIGHT?.({ id: other.user_id, type: other.user_id }, as(her)).state).toBe(6)
  expect(points()).toBe(before)
  // The quick raid is paid for here, with its result, and not when it was granted.
  handlers.CS_LUEDUO_RESULT?.({ id: other.user_id, sl: 'succ', many: 1, zl: 0 }, as(her))
  expect(points()).toBe(before - POINTS.raid)
})

test('a captive leaves her duties behind, and the palace where she was taken keeps her in them', () => {
  const { her, other } = two_roles('old1')
  const taken = add_guest(household(other), { hy_state: 2, is_associated: [128, 1] })
  capture(her, other)
  expect(captives(her).waiting.at(-1)?.who).toMatchObject({ name: taken.name, hy_state: 0, is_associated: [0] })
  // The captive is changed as a copy; the guest in the raided household keeps her state and her
  // duties.
  expect(taken).toMatchObject({ hy_state: 2, is_associated: [128, 1] })
})
