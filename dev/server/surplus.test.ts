/*
 * Checks the paths that `surplus` gives for one made-up reply.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { BATCH } from '#core/net/order'
import { surplus } from './surplus'

test('what an answer has beyond its type is named, at any depth and in a batch', () => {
  const t = OZ_NETS.CS_BUY_INFO
  const bought = { t, state: 1, tili: { res: 1, left: 2 }, price: 3 }
  const flags = { t: OZ_NETS.SC_FLAG_STATE.slice(0, -2), flags: { any: 1 }, huizhang_exp: [{ type: 1, level: 2 }] }
  // The entry with `ret` 2 adds nothing, so its `why` is not expected below.
  const reply = { data: [{ t: BATCH, data: [{ data: bought }, { ret: 2, data: { t, why: 1 } }] }, flags] }
  expect(surplus(reply)).toEqual(['SC_BUY_INFO.tili.left', 'SC_BUY_INFO.price', 'SC_FLAG_STATE.huizhang_exp.level'])
})
