/*
 * Plays the awards, rankings and shop of the blood lines against the development server, with a
 * clock that the tests move. A test enters through `visit` or `play`, changes the world by deeds,
 * payments or the bag, and sends requests with `ask`. Then it reads the proxies, the texts shown
 * or the bodies sent to views. A change on the server's side reaches the client's state only with
 * a further answer, hence the repeated requests for `main`.
 */
import { expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { BloodRanking } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { deed } from '#dev/server/deeds'
import { bag } from '#dev/server/handlers/bag'
import { book_payment } from '#dev/server/ledger'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { chapters_of, sign_days } from './feats'
import { POINTS, tiers_of } from './ranks'
import { waits } from './waiting'

const TOKEN = 90_000
const THREAD = 90_002
const BEAN = 90_110
const DAY = 86_400_000

const line = () => retrv('Acty75Proxy')
const main = (act_id: number) => ({ t: OZ_NETS.CS_ACTY75_MAIN, act_id })

function visit(who: string) {
  const page = play(who)
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  // Clears what entering has shown, so that `floats()` later holds only what the test itself
  // brings about.
  page.hush()
  return { page, player }
}

test('what she does brings beans, as many as her rank allows, and they open chapters one after another', () => {
  const { page, player } = visit('act71')
  const noble = 20 + 2 * retrv('GameProxy').user_vip
  deed({ player, now: seconds() }, 'fuben1', 12)
  // The second request must add nothing: twelve deeds stay 12 points and 12 beans.
  ask(main(71), main(71))
  const acty = () => line().acty_of(71)
  expect([acty().hhPoint, get_item_num(BEAN), acty().drop[TOKEN]]).toEqual([12, 12, 2])
  deed({ player, now: seconds() }, 'daytask', 100)
  ask(main(71), { t: OZ_NETS.CS_ACTY82_AVGLQ, act_id: 71, box_id: 2 })
  expect([acty().hhPoint, page.floats().at(-1)]).toEqual([noble, '未达到领取条件'])
  ask({ t: OZ_NETS.CS_ACTY82_AVGLQ, act_id: 71, box_id: 1 })
  // Box 1 is claimed, so the second chapter is barred no longer and needs only its points. The
  // third is still barred by the second, whatever her points.
  expect(chapters_of(acty()).map(({ reached }) => reached)).toEqual([true, noble >= 30, false, false, false, false])
})

test('awards for days wait for the day, for nobility and for money, and come once', () => {
  const { player } = visit('act89')
  const ready = () => {
    ask(main(89))
    const days = sign_days(line().acty_of(89), retrv('GameProxy').user_vip)
    return days.filter(({ reached, done }) => reached && !done).map(({ id }) => id)
  }
  const free = ready()
  book_payment({ player, now: seconds() }, 30)
  expect(ready().length - free.length).toBe(1)
  const [id = 0] = free
  const claim = { t: OZ_NETS.CS_ACTY99_SIGN_LQ, act_id: 89, award_id: id, page: 0 }
  const before = get_item_num(TOKEN)
  ask(claim, claim)
  expect(get_item_num(TOKEN)).toBe(before + 1)
  clock.step(DAY)
  // With f free awards on the first day, the payment makes f + 1 and the claim leaves f. The new
  // day has to add f + 1, which gives 2f + 1.
  expect(ready().length - free.length).toBe(free.length + 1)
})

test('the gift for her arrival calls her while the activity runs; afterwards only what she has earned does', () => {
  visit('act89')
  ask(main(89))
  const acty = line().acty_of(89)
  const called = () => [waits(acty, true), waits(acty, false)]
  // On day 0 no award of a day is reached, which leaves chapter 0 as the thing that calls.
  acty.sign_day = 0
  expect(called()).toEqual([true, false])
  acty.boxes_id = [0]
  expect(called()).toEqual([false, false])
  Object.assign(acty, { total_pick_num: [10] })
  expect(called()).toEqual([true, true])
})

test('its shop sells so many of each, and a reload finds them sold', () => {
  const { page, player } = visit('act89')
  bag(player)[THREAD] = 100
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, main(89))
  const buy = (id: number, num: number) => ask({ t: OZ_NETS.CS_BLOODSHOP_BUY, act_id: 89, id, num })
  buy(8952, 3)
  // Three at 15 each take 45 of the 100 threads.
  expect([get_item_num(THREAD), line().acty_of(89).shop_info[8952]]).toEqual([55, 3])
  buy(8952, 8)
  buy(8952, -1)
  buy(8956, 2)
  expect([get_item_num(THREAD), page.floats()]).toEqual([55, ['该商品今日购买次数已用完', '数据异常', '道具不足']])
  // Drops the client's copy, so that the 3 below has to come from the server's answer.
  line().all_acty_info.clear()
  ask(main(89))
  expect(line().acty_of(89).shop_info[8952]).toBe(3)
})

test('after its end what she has left of its things still buys something, and gold nothing', () => {
  const { page, player } = visit('act89_over')
  bag(player)[THREAD] = 100
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, main(89))
  for (const id of [8952, 8902]) ask({ t: OZ_NETS.CS_BLOODSHOP_BUY, act_id: 89, id, num: 1 })
  expect([get_item_num(THREAD), page.floats()]).toEqual([85, [Lang.hd033]])
})

test.each([
  ['tells its time', (text: string) => text],
  ['tells no time', (text: string) => text.replace(/^{"time":\d+,/, '{')],
])('what she has bought counts once, though she opens the shop anew before a server that %s answers', (_, said) => {
  const { page, player } = visit('act89')
  // Bound before the spy takes its place; read afterwards, `answer` would be the mock and call
  // itself.
  const answer = page.server.answer.bind(page.server)
  vi.spyOn(page.server, 'answer').mockImplementation((form) => {
    const outcome = answer(form)
    return typeof outcome === 'string' ? outcome : { ...outcome, text: said(outcome.text) }
  })
  bag(player)[THREAD] = 100
  const bought = () => line().acty_of(89).shop_info[8952]
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, main(89))
  page.server.faults.add(OZ_NETS.CS_BLOODSHOP_BUY, 'late')
  ask({ t: OZ_NETS.CS_BLOODSHOP_BUY, act_id: 89, id: 8952, num: 3 })
  clock.step(2000)
  ask(main(89))
  // By now `main` has told of the purchase, while the purchase's own answer is still on its way.
  // When that arrives, 3 must not become 6, and the threads stay at 100 - 3 * 15 = 55.
  const meanwhile = bought()
  clock.step(60_000)
  expect([meanwhile, bought(), get_item_num(THREAD)]).toEqual([3, 3, 55])
})

test('each phase has a ranking of its own, and its prizes come once, some hours after its end', () => {
  const { page, player } = visit('act178_day7')
  const pay = (money: number) => {
    book_payment({ player, now: seconds() }, money)
    ask({ t: OZ_NETS.CS_139_MAIN, act_id: 178 })
  }
  const points = (step: number) => {
    page.hush()
    ask({ t: OZ_NETS.CS_139_RANK_POINT, act_id: 178, step })
    // `show_ranking` sends the same ranking to several views, so the first body is enough; the
    // empty array drops bodies without points.
    return page.bodies('FRESH_VIEW').flatMap((body) => (body as BloodRanking | undefined)?.myRankData?.point ?? [])[0]
  }
  const prizes = () => {
    ask({ t: OZ_NETS.CS_139_MAIN, act_id: 178 }, { t: OZ_NETS.CS_MAIL_INFO })
    return retrv('MailProxy').mails.filter(({ content }) => content === '双脉之约').length
  }
  pay(100)
  expect([points(1), points(2), prizes()]).toEqual([1000, 0, 0])
  clock.step(DAY)
  pay(50)
  // The first phase keeps its 1000 points, and the 50 paid a day later count as 500 in the second
  // alone.
  expect([points(1), points(2)]).toEqual([1000, 500])
  clock.step(DAY)
  expect([prizes(), prizes()]).toEqual([1, 1])
})

test('prizes for places are found, whether or not their rows name a phase and a boss', () => {
  play('act89')
  set_table('BLOODRANK', [
    { act_id: 89, bottom: 1 },
    { act_id: 178, step: 2, bottom: 4 },
  ])
  set_table('ACTY82RANK', [
    { act_id: 89, type: 1, bottom: 5 },
    { act_id: 178, step: 2, bottom: 7 },
  ])
  const bottoms = (act: number, step: number) =>
    [POINTS, 1].map((boss) => tiers_of(act, { step, boss }).map(({ bottom }) => bottom))
  // The rows of 178 name phase 2 but no boss, so they are left out for phase 1, and in phase 2 the
  // one of ACTY82RANK is found for boss 1.
  expect([bottoms(89, 1), bottoms(178, 1), bottoms(178, 2)]).toEqual([
    [[1], [5]],
    [[], []],
    [[4], [7]],
  ])
})
