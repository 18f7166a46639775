/*
 * Checks what go_die leaves behind: who stands in die_info, which gifts of the fallen role stay on
 * its ally, and how a sacrificed role is shown.
 */
import { expect, test } from 'vitest'
import { hit_eff } from '#core/battle/enums'
import { effectsOn, field, role } from '../../testing/fight'
import { type Death, go_die, REMOVED } from './die'
import { cal_hp } from './hp'
import { newHit } from './record'

test.each<[Death, string[], string[]]>([
  [{}, ['1'], ['AD']],
  [{ type: REMOVED }, [], ['AD']],
  [{ type: REMOVED, removet: 3 }, [], []],
])('who goes with %j leaves the dead %j, and of her gifts %j', (death, dead, gifts) => {
  const b = field([{ given: 'AD#buff#4|5|0|0|0|9|0' }, {}], [{}])
  go_die(b, role(b, 1), death)
  expect([Object.keys(b.side[1].die_info), effectsOn(b, 2)]).toEqual([dead, gifts])
})

test('a sacrifice is shown as one', () => {
  const b = field([{}, {}], [{}])
  // go_die pushes to b.show only when a list is there; role 2 still stands, hence `last` is false.
  b.show = []
  cal_hp(b, role(b, 1), -1000, newHit({ from_id: 1, effects: [hit_eff.xisheng] }))
  expect(b.show.find(({ kind }) => kind === 'die')).toMatchObject({ type: 3, ef: 'jn_fyss_ly', last: false })
})
