/*
 * Sends one nested reply through tell_surplus and checks the messages that reach the error log,
 * which is silenced meanwhile.
 */
import { expect, test, vi } from 'vitest'
import { logged } from '#core/log'
import { OZ_NETS } from '#core/names/nets'
import { BATCH } from './order'
import { tell_surplus } from './surplus'

test('whoever writes a server hears of each name and state that nobody knows, at any depth and in a batch', async () => {
  const heard = vi.spyOn(logged, 'error').mockImplementation(() => {})
  const t = OZ_NETS.CS_BUY_INFO
  const bought = { t, state: 99, tili: { res: 1, left: 2 }, price: 3 }
  const flags = { t: OZ_NETS.SC_FLAG_STATE.slice(0, -2), flags: { any: 1 }, huizhang_exp: [{ type: 1, level: 2 }] }
  await tell_surplus({ data: [{ t: BATCH, data: [{ data: bought }, { ret: 2, data: { t, why: 1 } }] }, flags] })
  // Fields are told before states, so state 99 comes last. The entry with ret 2 did not succeed,
  // and its why is left out.
  expect(heard.mock.calls.flat()).toEqual([
    'SC_BUY_INFO.tili.left is not known',
    'SC_BUY_INFO.price is not known',
    'SC_FLAG_STATE.huizhang_exp.level is not known',
    'SC_BUY_INFO.state 99 is not known',
  ])
})
