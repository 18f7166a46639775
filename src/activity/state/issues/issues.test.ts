/*
 * Exchanges wares on the fifth day of the run, when the second issue of three days each is on, and
 * compares the counts and tokens on the page.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'

const FIRST = 92_001
const SECOND = 92_002
const THIRD = 92_003

test('issues that have come out exchange their own tokens, as often as they say; later ones nothing', () => {
  const { server } = play('act168_day5')
  for (const player of server.world.players) Object.assign(bag(player), { [FIRST]: 800, [SECOND]: 800, [THIRD]: 800 })
  const exchange = (id: number, num: number) => ask({ t: OZ_NETS.CS_GSYJ_DH, id, num })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_GSYJ_INIT, step: 1 }, { t: OZ_NETS.CS_GSYJ_INIT, step: 2 })
  exchange(1, 4)
  // Four are bought already and 400 tokens are left, enough for three more at 100 each, so it is
  // the ware's limit that refuses this.
  exchange(1, 3)
  exchange(13, 1)
  // This ware belongs to the third issue, which begins only on the seventh day.
  exchange(25, 1)
  const { gsyj_shop_info } = retrv('Acty2Proxy')
  expect([gsyj_shop_info[1], gsyj_shop_info[2], gsyj_shop_info[3]]).toEqual([{ 1: 4 }, { 13: 1 }, undefined])
  expect([FIRST, SECOND, THIRD].map((id) => get_item_num(id))).toEqual([400, 700, 800])
})
