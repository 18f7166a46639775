/*
 * Follows a gift channel's red dot through the end of its event. The dot lights on a first
 * listing, goes out while the clock runs past the end, and stays out when a second listing still
 * brings waiting gifts.
 */
import { expect, test } from 'vitest'
import { is_over } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { address_of } from './channels'

const HOUR = 3_600_000

test.each([
  ['a feast', 'top1', 256],
  ['the assessment of patrols', 'act273', 273],
])('gifts of %s call her until it is over, and not when she hears of them again', async (_, who, act) => {
  play(who)
  retrv('Acty2Proxy').check_acty_init()
  const channel = retrv('UnionProxy').gifts_of_act(act)
  if (!channel) throw new Error('It has no gifts')
  const lit = () => fronts.get_tishi(channel.dot)
  const hear = () => ask({ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(channel) })
  const runs = () => {
    const run = retrv('Acty2Proxy').get_acty(act)
    return !!run && !is_over(run)
  }
  hear()
  const before = lit()
  while (runs()) {
    clock.step(HOUR)
    // Yields to the event loop after each simulated hour, so that callbacks already queued can
    // run.
    await new Promise(setImmediate)
  }
  const after = lit()
  hear()
  expect([before, !!after, lit()]).toEqual([1, false, 0])
  // Gifts still wait, so the dark dot comes from the ended event and not from an empty list.
  expect(retrv('UnionProxy').waiting_gifts(channel)).not.toEqual([])
})
