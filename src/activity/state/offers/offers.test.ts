/*
 * Plays royal cards and luxury showcases against the development server, sending real requests and
 * then reading Acty2Proxy. State is read right after each ask, so the tests rely on the reply
 * having been handled by then. by_hand sets the reply to a request where a test needs a certain
 * one.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Card_Type } from '#core/names/player'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { ask, play } from '#dev/server/playing'

const DAY = 86_400

test('a royal card lasts its days with today, and as many more when it is bought again', () => {
  play()
  const days = () => {
    ask({ t: OZ_NETS.CS_ZZHK_BUY, id: Card_Type.WEEK_CARD })
    const { end_time = 0 } = retrv('Acty2Proxy').royal_card(Card_Type.WEEK_CARD) ?? {}
    // end_time is the last second of a day, hence the 1: seven days from today's start give 604800
    // / 86400 = 7.
    return (end_time + 1 - times.get_hour_time(server_clock.s_time)) / DAY
  }
  expect([days(), days()]).toEqual([7, 14])
})

test("a royal card's award of the day is that of the card for which she asked", () => {
  const page = play()
  ask({ t: OZ_NETS.CS_ZZHK_BUY, id: Card_Type.WEEK_CARD })
  // 3 is royal_card_claim.done; the reply names no card, so the kind can come from the request
  // alone.
  page.server.by_hand({ CS_ZZHK_LQ: { state: 3 } })
  ask({ t: OZ_NETS.CS_ZZHK_LQ, id: Card_Type.WEEK_CARD })
  expect(retrv('Acty2Proxy').royal_card(Card_Type.WEEK_CARD)?.lq_time).toBe(server_clock.s_time)
})

test('a showcase calls her as soon as its packs are told, and no more once she has them all', () => {
  const page = play('m1')
  const is_lit = () => {
    ask({ t: OZ_NETS.CS_LIBAO_INFO })
    const run = retrv('Acty2Proxy').find_act(911)
    return run && retrv('Acty2Proxy').is_lit(run)
  }
  expect(is_lit()).toBe(true)
  // has_gift looks for a falsy state, so 1 on every offer puts the dot out.
  const data = Object.values(retrv('Acty2Proxy').xshl_libao_info ?? {}).map((offer) => ({ ...offer, state: 1 }))
  page.server.by_hand({ CS_LIBAO_INFO: { data } })
  expect(is_lit()).toBe(false)
})
