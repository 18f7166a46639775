/*
 * Checks healing, revival and talents in an event by sending requests from the page and comparing
 * what it shows with what the server holds. `hurt` puts one `place` object in for the event, so a
 * test can change its wounds between requests and the next one meets them. The page's proxy has
 * its own record, which `take` fills before the first request.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { DAY } from './daily'
import { give } from './give'
import { purse } from './handlers/purse'
import { ask, play } from './playing'
import { free_points, infirmaries, unhurt } from './wounded'

/** An event with two fighters of 1000 points; the second is a god. */
const EVENT = 511
const GOD = 7

function hurt(hp: Record<number, number>) {
  const page = play('old1')
  const wounds = { ...unhurt(), hp }
  // Ids other than 0 and 7 have no maximum, so 8 is no fighter here, and no talent goes above
  // level 1.
  const place = { wounds, points: 2, max: (id: number) => ([0, GOD].includes(id) ? 1000 : undefined), highest: () => 1 }
  infirmaries.set(EVENT, () => place)
  const { world } = page.server
  const [player] = world.players
  if (!player) throw new Error('nobody plays')
  const visit = { world, player, account: world.account('old1'), now: 0, say() {}, add() {} }
  const own = retrv('JingJiProxy').wounded(EVENT)
  own.take({ fighters: { 0: { hp: hp[0] ?? 1000, max: 1000 }, [GOD]: { hp: hp[GOD] ?? 1000, max: 1000 } } })
  return { page, own, place, player, visit }
}

test('whoever is hurt is healed for silver once, and who has fallen must be revived', () => {
  const { page, own, player } = hurt({ 0: 989, [GOD]: 0 })
  const silver = () => purse(player)[itemtype.YINBI] ?? 0
  const before = silver()
  ask({ t: OZ_NETS.CS_KFJJC_JHT_REHP, act_id: EVENT })
  // Eleven missing points cost 2 silver. The three requests after this must cost nothing, so the
  // sum is still 2 at the end.
  expect([own.fighters[0]?.hp, before - silver()]).toEqual([1000, 2])
  ask({ t: OZ_NETS.CS_KFJJC_JHT_REHP, act_id: EVENT })
  ask({ t: OZ_NETS.CS_KFJJC_JHT_REHP, act_id: EVENT, god_id: GOD })
  ask({ t: OZ_NETS.CS_KFJJC_JHT_REHP, act_id: EVENT, god_id: 8 })
  expect(page.floats()).toEqual([Lang.nwsjjc28[1], Lang.nwsjjc28[0], Lang.nwsjjc28[0]])
  expect([own.fighters[GOD]?.hp, before - silver()]).toEqual([0, 2])
})

test('a revival costs more each time, at most three times a day', () => {
  const { page, own, place, visit } = hurt({ [GOD]: 0 })
  give(visit, '2#0#5000|4#1171#50')
  for (let time = 0; time < 4; time++) {
    // A revival makes the god whole, so he has to fall again before each try. The fourth is
    // refused and leaves him at 0, ready for the try after the day is moved back.
    place.wounds.hp[GOD] = 0
    ask({ t: OZ_NETS.CS_KFJJC_JHT_FUHUO, act_id: EVENT, god_id: GOD })
  }
  expect(own.revived).toBe(3)
  expect(page.floats().at(-1)).toBe(Lang.nwsjjc27[3])
  place.wounds.revivals.day -= DAY
  ask({ t: OZ_NETS.CS_KFJJC_JHT_FUHUO, act_id: EVENT, god_id: GOD })
  expect([own.fighters[GOD]?.hp, own.revived]).toEqual([1000, 1])
})

test('a level of a talent costs a point, whoever of them learns it', () => {
  const { page, own, place } = hurt({})
  own.take({ points: 2 })
  const learn = (skill_type: number, god_id?: number) =>
    ask({ t: OZ_NETS.CS_KFJJC_JHTSKILL_LVUP, act_id: EVENT, skill_type, ...(god_id && { god_id }) })
  // The second try meets the highest level, 1, and keeps its point. The god's talent takes that
  // one, so skill 3 finds none left.
  learn(1)
  learn(1)
  learn(2, GOD)
  learn(3)
  const texts = [5, 2, 5, 3].map((state) => Lang.nwsjjc24[state])
  expect(page.floats()).toEqual(texts)
  expect([own.talents, own.points, free_points(place)]).toEqual([{ 0: { 1: 1 }, [GOD]: { 2: 1 } }, 0, 0])
})
