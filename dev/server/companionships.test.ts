/*
 * Leaves her one companionship, with 99 999 qinmi, lets three days pass on the engine's clock
 * while the pairs event is ending, and reads the prize texts out of her mail.
 */
import { expect, test } from 'vitest'
import { PAIRS } from '#activity/state/pairs/records'
import { OZ_NETS } from '#core/names/nets'
import { clock } from '#engine/clock'
import { set_phase } from './calendar'
import { ask, play } from './playing'
import { new_companionship, ties_of } from './ties'

test('the best companions are rewarded by mail, once, after the event that brings them together', () => {
  const { world } = play('old1').server
  const [player] = world.players
  const [friend] = player ? ties_of(world, player) : []
  if (!player || !friend) throw new Error('She knows nobody')
  for (const { tie } of ties_of(world, player)) delete tie.companions
  Object.assign(friend.tie, { companions: new_companionship(), qinmi: 99_999 })
  set_phase(player, PAIRS, 'ending')
  const prizes = () => {
    ask({ t: OZ_NETS.CS_ACTY_INFO })
    return JSON.stringify(player.corners.mail ?? '').match(/亲密排行中名列第\d+/g)
  }
  expect(prizes()).toBeNull()
  clock.step(72 * 3_600_000)
  // Each call sends a request before it reads the mail, so a prize granted twice would show as a
  // second match.
  expect([prizes(), prizes()]).toEqual([['亲密排行中名列第1'], ['亲密排行中名列第1']])
})
