/*
 * Plays guild support through a page and its server to check the price and where the guild's total
 * stops, then sorts made-up supporters.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import type { Supporter } from '#core/names/messages/arena'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { by_support } from '#pvp/state/supporters'
import { give } from './give'
import { bag } from './handlers/bag'
import { ask, play } from './playing'

test('her support is paid once, counts for the whole guild, and ends at what the guild can have', () => {
  const page = play('old1')
  const { world } = page.server
  const [player] = world.players
  if (!player) throw new Error('nobody plays')
  const visit = { world, player, account: world.account('old1'), now: 0, say() {}, add() {} }
  give(visit, item(OZ_ITEM.kfjjcpoint, 5000))
  // Counted after the gift, so that the difference below is the price alone: 12 supports take 120
  // points, 10 each.
  const owned = bag(player)[OZ_ITEM.kfjjcpoint] ?? 0
  ask({ t: OZ_NETS.CS_KFJJC_SUPPORT })
  const before = retrv('JingJiProxy').support_of().total_num
  const support = (num: number) =>
    ask({ t: OZ_NETS.CS_KFJJC_SUPPORT_CHANGE, num, valkyrie_num: retrv('JingJiProxy').support_of().total_num })
  support(12)
  const after = retrv('JingJiProxy').support_of()
  expect([after.my_num, after.total_num - before, owned - (bag(player)[OZ_ITEM.kfjjcpoint] ?? 0)]).toEqual([
    12, 12, 120,
  ])
  page.hush()
  // One more than fits, then exactly what fits, then one beyond the full total: after 150 these
  // would be 251, 250 and 1. The total must still end at 400.
  const left = 400 - after.total_num
  for (const num of [left + 1, left, 1]) support(num)
  expect(page.floats()).toEqual([Lang.kfjjcgw08, expect.stringContaining('400'), Lang.kfjjcgw09])
  expect(retrv('JingJiProxy').support_of().total_num).toBe(400)
})

test('who has supported as often as others stands by her office, and who has left the guild behind all', () => {
  const some = (name: string, num: number, zhiwu: number, state = 0) => ({ name, num, zhiwu, state }) as Supporter
  // Nine goes first, and the fives follow by office 1, 2, 0, so an office of 0 comes after the
  // others. State 1 outweighs both number and office.
  const list = [some('离开', 5, 1, 1), some('族员', 5, 0), some('副族长', 5, 2), some('多', 9, 0), some('族长', 5, 1)]
  expect(list.toSorted(by_support).map(({ name }) => name)).toEqual(['多', '族长', '副族长', '族员', '离开'])
})
