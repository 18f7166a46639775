/*
 * Checks what a new day resets and when gold is offered for skill points. Both tests play against
 * the development server; the first lets the clock pass midnight, the second sets the gold and the
 * count of purchases by hand.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/** 23:30 at the server, whose zone is UTC+8. */
const LATE = Date.UTC(2026, 2, 9, 15, 30)

test('after midnight skill points have their first price again, and the wish pool is full', () => {
  play('m1', LATE)
  const { CS_HERO_INFO, CS_INIT_SKILL, CS_XUYUAN_INFO, CS_BUY_SKILLPOINT, CS_XUYUAN } = OZ_NETS
  ask({ t: CS_HERO_INFO }, { t: CS_INIT_SKILL }, { t: CS_XUYUAN_INFO })
  const heroes = retrv('HeroProxy')
  const today = () => [heroes.c_skill_info?.buy, heroes.xuyuan_energe]
  ask({ t: CS_BUY_SKILLPOINT }, { t: CS_XUYUAN, mid: heroes.hero_arr[0]?.mid ?? 0 })
  // One purchase is counted, and the wish has left 14 of the full 24.
  expect(today()).toEqual([1, 14])
  // One hour leads from 23:30 to 00:30 in the server's zone, past its midnight.
  clock.step(3_600_000)
  expect(today()).toEqual([0, 24])
})

test('who lacks the gold for skill points is offered some, but not once the day has no more points for sale', () => {
  const page = play()
  ask({ t: OZ_NETS.CS_INIT_SKILL })
  // Without gold neither purchase can be paid, so only the count `buy` decides: at 0 gold is
  // offered, at the day's maximum it is not.
  retrv('DataProxy').set_currency(itemtype.YBAO, 0)
  const heroes = retrv('HeroProxy')
  const offers_gold = (buy: number): boolean => {
    Object.assign(heroes.c_skill_info ?? {}, { buy })
    page.hush()
    heroes.buy_skill()
    return JSON.stringify(page.bodies('POP_VIEW')).includes(Lang.gold_short)
  }
  expect([offers_gold(0), offers_gold(OZ_COMMON.MAX_JND_BUY)]).toEqual([true, false])
})
