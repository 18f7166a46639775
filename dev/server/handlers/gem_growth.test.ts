/*
 * Checks how gems grow, partly through play() and ask(), as a client would, and partly by calling
 * handlers with a visit made by newcomer(). The later tests go through several handlers in a row,
 * from getting a gem and buying what it needs to raising and mixing it. They show whether the
 * prices and awards in the tables fit together, so a change to a table can make them fail as well.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { gem_composing, gem_growth } from '#hero/state/gems/outcomes'
import { DAY } from '../daily'
import { casket, new_gem } from '../gems'
import { newcomer } from '../newcomer'
import { ask, play } from '../playing'
import { profile } from '../profile'
import { rows } from '../rows'
import { seconds } from '../World'
import { handlers as shops } from './arena_shops'
import { bag, handlers as things_sold } from './bag'
import { handlers as composing } from './compose'
import { handlers as growth } from './gem_growth'
import { purse } from './purse'
import { handlers as things } from './things'
import '../handler_files'

test('a gem takes over only a rare attribute that was rolled for it', () => {
  const [player] = Object.values(play('old1').server.world.account('old1').players)
  const gem = player && casket(player).gems[0]
  if (!gem) throw new Error('She has no gem')
  Object.assign(gem, { special: '', special_attr_record: { 1: '3#7' } })
  // A plain object would answer to 'constructor' with something it inherits, and seat 2 was never
  // rolled. The valid seat has to come last, because taking it over uses up the record.
  const kept = ['constructor', '2', '1'].map((seat) => {
    ask({ t: OZ_NETS.CS_GEM_SXLSAVE, gem_id: gem.id, seat })
    return gem.special
  })
  expect(kept).toEqual(['', '', '3#7'])
})

test('feeding a gem does the task of the day', () => {
  const [player] = Object.values(play('old1').server.world.account('old1').players)
  if (!player) throw new Error('She has no role')
  bag(player)[921] = 99
  const { id, level } = new_gem(player, 40_103)
  // Asks the server for the tasks anew and reads the count from the client's proxy, so the way
  // between them is tested too.
  const done = () => {
    ask({ t: OZ_NETS.CS_DAYTASK_INFO, time: '', hour: 10 })
    return retrv('GameProxy').day_task_info[35]?.cond
  }
  const before = done()
  ask({ t: OZ_NETS.CS_GEM_LVUP, id, level: level + 1 })
  expect([before, done()]).toEqual([0, 1])
})

test('on the day when gems open to her, a new player is given one, and raises it', () => {
  const visit = newcomer()
  profile(visit.player).user_lv = 28
  // The row is looked up by what it opens, so the test doesn't depend on its id.
  const board = rows('HBANG').find(({ fun }) => fun === 'gem')
  things.CS_HBANG_AWARD?.({ id: board?.id ?? 0 }, visit)
  bag(visit.player)[921] = 20
  const [gem] = casket(visit.player).gems
  expect(growth.CS_GEM_LVUP?.({ id: gem?.id ?? 0, level: 2 }, visit)).toMatchObject({ state: gem_growth.done })
})

test('four weeks after gems can be mixed, she makes wings of three that an arena sells', () => {
  // Replaced by a later visit each day, while the player and her goods remain the same object.
  let visit = newcomer('m1', seconds())
  const { player } = visit
  profile(player).user_lv = 80
  // Coins since that arena has opened, and since then the gold of 24 days.
  bag(player)[OZ_ITEM.wsb] = 5760
  // The gold comes to 24 * 300 = 7200.
  Object.assign(purse(player), { [itemtype.YBAO]: 24 * 300, [itemtype.YINBI]: 800_000 })
  const wings = () => casket(player).gems.filter(({ equip_gem }) => equip_gem === 40_505)
  const offer = rows('KFJJCSHOP').find(({ type, item_id }) => type === itemtype.GEM && item_id === 40_505)
  // One purchase is tried per day until she has three wings. The bound of 90 merely ends the loop
  // if the arena never sells them.
  for (let day = 0; day < 90 && wings().length < 3; day++) {
    visit = { ...visit, now: visit.now + DAY }
    shops.CS_KFJJC_SHOP_DH?.({ id: offer?.id ?? 0 }, visit)
  }
  const buy = (item_id: number, num: number) => things_sold.CS_BUY_ITEM?.({ item_id, num }, visit)
  // These have to last for nine star steps and three climbs to level 40; if something runs short,
  // the mixing below isn't done.
  buy(7705, 12)
  buy(924, 36)
  buy(9248, 1)
  const ids = wings().map(({ id }) => id)
  for (const id of ids) {
    // No gems are offered as fodder, and the flag allows items to stand in for them.
    for (let star = 1; star < 4; star++) growth.CS_GEM_STAR?.({ id, cost: '', flag: 1 }, visit)
    growth.CS_GEM_LVUP?.({ id, level: 40 }, visit)
  }
  const made = composing.CS_GEMCS_HC?.({ gem_str: ids.join('|'), extend_id: ids[0] ?? 0, g_id: 41_149 }, visit)
  expect(made).toMatchObject({ state: gem_composing.done })
  // The new gem is the last in the casket and carries on the star and level of those that went
  // into it.
  expect(casket(player).gems.at(-1)).toMatchObject({ equip_gem: 41_149, star: 4, level: 40 })
})
