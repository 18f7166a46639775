/*
 * Sends names that every plain object inherits through a server reply, proxies and list helpers,
 * and checks that they are stored and looked up as ordinary keys.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { parser_data } from '#core/net/dispatch'
import { lists } from '#core/tools/lists'
import { play } from '#dev/server/playing'

test.each(['__proto__', 'constructor'])('"%s" from outside is a key like any other', (key) => {
  play('m1')
  parser_data({ data: { t: OZ_NETS.CS_DAYTASK_YJLQ, state: 2, returnArr: [{ act_id: key }] } })
  retrv('GameProxy').set_tishi(key, { lq: 1 })
  lists.get_attr<{ lq: number }>({}, [key, key]).lq = 1
  // On a plain object these keys lead to Object.prototype and Object, where a stray `lq` would
  // show up.
  expect([Object.keys(Object.prototype), Object.keys(Object)]).toEqual([[], []])

  expect(Object.entries(retrv('GameProxy').tishi_data)).toContainEqual([key, { lq: 1 }])
  expect(retrv('HeroProxy').get_chero_info(key)).toBeUndefined()
  expect(Object.values(lists.arr2objarr([{ key }], 'key'))).toEqual([[{ key }]])
})
