/*
 * Checks where a jump to a team event ends: in a scene, in the ranking, or nowhere when her level
 * is too low. The events are asked for before each jump.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { jumps } from '#core/tools/jumps'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

test.each([
  ['act242', 242, 'ActyTeamScreen'],
  ['act516', 516, 'TeamFishScreen'],
  ['act533', 533, 'Acty533Screen'],
  ['act533_over', 533, 'ranking'],
  ['act538', 538, 'Acty538Screen'],
  ['act538_over', 538, 'ranking'],
  ['act540_over', 540, 'Acty540Screen'],
])('%s leads to its scene, or to what remains of it', (member, act, place) => {
  const page = play(member)
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  page.hush()
  jumps.jump_acty(act)
  clock.step(1000)
  const scenes = page.bodies('SCENE_CHANGE').map((scene) => (typeof scene === 'object' ? scene.sname : scene))
  // The ranking shows as a request, not as a scene. With both in one list, a second outcome beside
  // the expected one fails the test too.
  const rankings = page.sent(String(OZ_NETS.CS_KG_RANK)).map(() => 'ranking')
  expect([...scenes, ...rankings]).toEqual([place])
})

test('nobody joins the feast below its level', () => {
  const page = play('act242')
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  page.hush()
  // One below the 50 that the expected message names, so the limit itself is tested.
  retrv('GameProxy').user_lv = 49
  jumps.jump_acty(242)
  clock.step(1000)
  expect([page.floats(), page.bodies('SCENE_CHANGE')]).toEqual([['等级达到50级后可参加组队挑战'], []])
})
