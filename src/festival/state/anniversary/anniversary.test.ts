/*
 * Checks the anniversary's rules against the development server: the odds of the draw, single
 * prizes and the address, the pass, and the daily limit of beans. Most tests change the world on
 * the server's side and then ask, since the proxy learns of a change only from a reply.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { any_ready, is_ready } from '#core/tools/claims'
import { sure_odds, total_rate } from '#core/tools/odds'
import { get_item_num } from '#core/tools/owned'
import { deed } from '#dev/server/deeds'
import { draw } from '#dev/server/draws'
import { bag } from '#dev/server/handlers/bag'
import { book_payment } from '#dev/server/ledger'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { type AnniversaryPrize, anniversary_pool, bean_limit, has_real_prize, SURE } from './pool'

const DAY = 86_400_000
const BEANS = { t: OZ_NETS.CS_ZNQ_CAISE_NUM } as const
const MAIN = { t: OZ_NETS.CS_ZNQ_MAIN }

const own = () => retrv('ZNQ3Proxy')

function visit() {
  const page = play('act1320')
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, MAIN)
  page.hush()
  return { page, player }
}

test('a hundred thousand draws come as likely as the list says', () => {
  play()
  const pool = anniversary_pool()
  const rare = ({ great }: AnniversaryPrize) => great
  const usual = total_rate(pool.filter(rare)) / total_rate(pool)
  // The sure prize after SURE draws changes the share of great prizes from usual to odds, so the
  // plain rates alone would not fit.
  const odds = sure_odds(usual, SURE)
  const drawn = new Map<AnniversaryPrize, number>()
  for (const prize of draw(pool, 100_000, { every: SURE, rare, kept: { misses: 0 } }))
    drawn.set(prize, (drawn.get(prize) ?? 0) + 1)
  const off = pool.map((prize) => {
    // A hundred thousand draws over a total rate of 10,000 make 10 draws for each point: a rate of
    // 50 means 500, before the factor that shifts great prizes to odds and the others to what
    // remains.
    const expected = 10 * prize.rate * (prize.great ? odds / usual : (1 - odds) / (1 - usual))
    return Math.abs((drawn.get(prize) ?? 0) - expected) / Math.sqrt(expected)
  })
  // The factor 10 above holds only for this total. Each count may stray by less than five roots of
  // what is expected.
  expect([total_rate(pool), Math.max(...off) < 5]).toEqual([10_000, true])
})

test('a single prize comes once, and one that is sent asks where to', () => {
  const { page, player } = visit()
  // A fixed seed makes the draws the same in each run.
  chance.seed(1)
  const address = { t: OZ_NETS.CS_ZNQ_ADRESS, type: 2, name: '祝长安', phone: '13800000000', address: '长街一号' }
  ask(address)
  expect([own().address.name, page.floats().at(-1)]).toEqual(['', '获得实物大奖后可填写地址'])
  for (let time = 0; time < 300 && !has_real_prize(own().onceAward); time++) {
    // Filled up each round, since a draw of 100 uses up the tickets.
    bag(player)[OZ_ITEM.znq_lq] = 100
    ask({ t: OZ_NETS.CS_ZNQ_PICK, num: 100 })
    expect(own().baodi_num).toBeGreaterThan(0)
  }
  expect(new Set(own().onceAward).size).toBe(own().onceAward.length)
  // The asks with an empty address or with words for a phone number must leave the saved one
  // untouched.
  ask({ ...address, address: '' }, address, { ...address, phone: '长街一号' }, { t: OZ_NETS.CS_ZNQ_ADRESS, type: 1 })
  expect(own().address).toEqual({ name: '祝长安', phone: '13800000000', address: '长街一号' })
})

test('the pass opens day by day, to everybody, to nobles and to those who have paid', () => {
  const { player } = visit()
  const ready = () => own().pass.filter(is_ready).length
  const { day } = own()
  const before = ready()
  // Booked on the server, so MAIN is asked again to bring paytotal to the proxy; 6 opens exactly
  // one more row.
  book_payment({ player, now: seconds() }, 6)
  ask(MAIN)
  expect(ready()).toBe(before + 1)
  // The answer names no rows, so the feature asks for the claimed list by itself.
  ask({ t: OZ_NETS.CS_ZNQ_XL_YJLQ }, MAIN)
  expect(any_ready(own().pass)).toBe(false)
  clock.step(DAY)
  ask(MAIN)
  expect([own().day, any_ready(own().pass)]).toEqual([day + 1, true])
})

test('her play brings beans, as many a day as her rank allows', () => {
  const { player } = visit()
  const before = get_item_num(OZ_ITEM.znq_xd)
  deed({ player, now: seconds() }, 'fuben1', 3)
  ask(BEANS)
  expect(get_item_num(OZ_ITEM.znq_xd) - before).toBe(3)
  deed({ player, now: seconds() }, 'fuben1', 500)
  ask(BEANS)
  // After 3 and 500 deeds the limit cuts in, and both the day's count and the gain in the bag must
  // equal it.
  const most = bean_limit(retrv('GameProxy').user_vip)
  expect([own().caise_num, get_item_num(OZ_ITEM.znq_xd) - before]).toEqual([most, most])
})
