/*
 * Runs the market's handlers directly, with a seller and a buyer who share one world. Each test
 * puts goods on sale, lets somebody buy or be refused, and then compares bags, zijin and
 * households on both sides. Sellers are not paid at the sale: the money waits until `collect_all`
 * fetches it by type, 1 for children, 2 for things, 3 for spirits and 4 for weapons. Time passes
 * only where a test asks for a later visit.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { OFFER_TIME } from '#player/state/trading'
import type { Visit } from './define'
import { fort } from './forts'
import { bag } from './handlers/bag'
import { handlers as goods } from './handlers/market'
import { handlers as children } from './handlers/market_children'
import { purse } from './handlers/purse'
import { handlers as workshop } from './handlers/spirit_workshop'
import { household } from './household'
import { DELIBERATION } from './marriages'
import { begin, collect, identified, space_weapons, weapon_of } from './space_weapons'
import { menagerie, new_spirit_of, spirit_of } from './spirits'
import { two_roles } from './two_roles'
import type { Player } from './World'

const BOOK = 904

/** A seller who plays for a while, and another member of her server who has 5000 zijin. */
function two_members() {
  const members = two_roles()
  purse(members.other)[itemtype.ZIJIN] = 5000
  return members
}

const zijin = (player: Player): number => purse(player)[itemtype.ZIJIN] ?? 0

/** Collects everything of that kind, twice. */
function collect_all(visit: Visit, type: number): number {
  // Asks two times and returns the whole gain, so a sum that was paid out twice would show as
  // double.
  const before = zijin(visit.player)
  for (const _ of [1, 2]) goods.CS_XYD_AWARD_LQ?.({ type }, visit)
  return zijin(visit.player) - before
}

test('goods leave their seller, reach the buyer once, and are paid for once', () => {
  const { her, other, as } = two_members()
  bag(her)[BOOK] = 10
  const ask = { type: 2, sell_id: BOOK, num: 3, price: 315 }
  expect(goods.CS_MIBAO_SELL2?.(ask, as(her)).state).toBe(1)
  // The three leave the bag when they are offered, not when they are sold.
  expect(bag(her)[BOOK]).toBe(7)
  const [offer] = goods.CS_MIBAO_SELL?.({}, as(her)).data ?? []
  const buy = (player: Player) => goods.CS_MIBAO_BUY_DEAL?.({ id: offer?.id ?? 0 }, as(player)).state
  // The seller cannot buy her own offer, the other can, and a second purchase of the same offer
  // fails.
  expect([buy(her), buy(other), buy(other)]).toEqual([0, 1, 0])
  // The buyer pays the full 315, while the seller collects 300: the price holds a fee of 5 on each
  // 100.
  expect([bag(other)[BOOK], zijin(other), collect_all(as(her), 2)]).toEqual([3, 5000 - 315, 300])
  expect(goods.CS_MIBAO_BUYRC?.({}, as(her)).data).toMatchObject([{ sell_id: BOOK, num: 3, price: 300 }])
})

test.each([
  ['an empty count', { num: '' }],
  ['a negative one', { num: -3 }],
  ['a fraction', { num: 1.5 }],
  ['a huge one', { num: 1e30 }],
  ['more than she has', { num: 11 }],
  ['no price', { price: '' }],
  ['a price of nothing', { price: 0 }],
  ['a price beyond the limit', { price: 2_000_000 }],
  ['something that nobody trades', { sell_id: 617 }],
])('%s is refused, and nothing is taken', (_, wrong) => {
  const { her, as } = two_members()
  bag(her)[BOOK] = 10
  // `wrong` is spread last and replaces one field of a request that is otherwise valid. The
  // refusals may differ in their state, so it only must not be 1.
  expect(goods.CS_MIBAO_SELL2?.({ type: 2, sell_id: BOOK, num: 1, price: 300, ...wrong }, as(her)).state).not.toBe(1)
  expect([bag(her)[BOOK], goods.CS_MIBAO_SELL?.({}, as(her)).total]).toEqual([10, 0])
})

test('a spirit on sale is neither refined nor fused', () => {
  const { her, as } = two_members()
  const { id } = new_spirit_of(her, 60_003)
  const { id: id2 } = new_spirit_of(her, 60_003)
  expect(goods.CS_ELF_SELL?.({ elf_id: id, price: 6000 }, as(her)).state).toBe(1)
  // The spirit on sale stands second, behind a free one. The whole request has to fail, since the
  // free one must survive too.
  expect(workshop.CS_LINGYAO_LIANHUA?.({ ids: `${id2}|${id}` }, as(her)).state).toBe(3)
  expect(workshop.CS_LINGYAO_MIX?.({ id1: id2, id2: id }, as(her)).state).toBe(3)
  expect([spirit_of(her, id), spirit_of(her, id2)]).not.toContain(undefined)
})

test('a spirit and a weapon change hands, and too little zijin changes nothing', () => {
  const { her, other, as } = two_members()
  const spirit = new_spirit_of(her, 60_003)
  expect(goods.CS_ELF_SELL?.({ elf_id: spirit.id, price: 6000 }, as(her)).state).toBe(1)
  const [dear] = goods.CS_ELF_MYINFO?.({}, as(her)).data ?? []
  // She has 5000 and it costs 6000: the spirit stays with its seller and the purse stays as it
  // was.
  expect(goods.CS_ELF_BUY_DEAL?.({ id: dear?.id ?? 0 }, as(other)).state).toBe(3)
  expect([spirit_of(her, spirit.id), zijin(other)]).toEqual([spirit, 5000])
  purse(other)[itemtype.ZIJIN] = 20_000
  const bought = goods.CS_ELF_BUY_DEAL?.({ id: dear?.id ?? 0 }, as(other))
  expect(bought).toMatchObject({ state: 1, buy_uid: her.user_id })
  // The buyer's spirit is compared by `mid`, the kind it was made with, and not by its id.
  expect([spirit_of(her, spirit.id), menagerie(other).all.map(({ mid }) => mid)]).toEqual([undefined, [60_003]])

  const weapon = collect(her, begin(her, space_weapons(her), 101, 0))
  // Writes the identified values into the very weapon that she holds, before it is offered.
  Object.assign(weapon, identified(weapon))
  expect(goods.CS_WQJY_CS?.({ id: weapon.id, price: 4000 }, as(her)).state).toBe(5)
  expect(goods.CS_WQJY_BUY?.({ id: weapon.id }, as(other)).state).toBe(5)
  expect([weapon_of(her, weapon.id), weapon_of(other, weapon.id)?.status]).toEqual([undefined, 0])
  // The spirit brings its full 6000, the weapon 3000 of its 4000. The buyer has paid both prices
  // in full: 20,000 - 6000 - 4000 = 10,000.
  expect([collect_all(as(her), 3), collect_all(as(her), 4), zijin(other)]).toEqual([6000, 3000, 10_000])
})

test('a child for one player alone joins her palace, and nobody else can have it', () => {
  const { her, other, as } = two_members()
  const child = household(her).children.find(({ fenghao }) => fenghao)
  const zinv_id = child?.id ?? 0
  const offered = children.CS_HS_GUA_ZN?.({ zinv_id, price: 900, to_id: other.user_id }, as(her))
  expect(offered).toMatchObject({ state: 7, to_name: other.name })
  // A second offer of the same child gets 4, and the list below still holds a single entry at 900.
  expect(children.CS_HS_GUA_ZN?.({ zinv_id, price: 900, to_id: -1 }, as(her)).state).toBe(4)
  const { data = [] } = children.CS_HS_BUY_DATA?.({ type: 1 }, as(other)) ?? {}
  expect(data).toMatchObject([{ id: zinv_id, jiage: 900, user_name: her.name }])
  const bought = children.CS_HS_BUY_ZN?.({ hei_id: offered?.hei_id ?? 0 }, as(other))
  // `heishi` is what the buyer has left: 5000 - 900 = 4100.
  expect(bought).toMatchObject({ state: 6, heishi: 4100, feizi: { zongzu_id: String(her.user_id) } })
  expect(household(her).children).not.toContain(child)
  // The child has become a consort with the same `meili`, and the seller collects the price
  // without a deduction.
  expect([household(other).consorts.at(-1)?.meili, collect_all(as(her), 1)]).toEqual([child?.meili, 900])
})

test('whom somebody has punished neither buys nor sells', () => {
  const { her, other, as } = two_members()
  bag(her)[BOOK] = bag(other)[BOOK] = 10
  const sell = (player: Player) =>
    goods.CS_MIBAO_SELL2?.({ type: 2, sell_id: BOOK, num: 1, price: 105 }, as(player)).state
  // Offered before the punishment begins, so that the other has something she could otherwise buy.
  sell(her)
  const { world, now } = as(other)
  fort(world, other, now).sanction = { from: her.user_id, until: now + 60 }
  const [offer] = goods.CS_MIBAO_SELL?.({}, as(her)).data ?? []
  // Both deeds get the same state, 22, and the next line shows that neither goods nor money moved.
  expect([sell(other), goods.CS_MIBAO_BUY_DEAL?.({ id: offer?.id ?? 0 }, as(other)).state]).toEqual([22, 22])
  expect([bag(other)[BOOK], zijin(other)]).toEqual([10, 5000])
})

test('what nobody takes comes back, and residents buy what is worth its price', () => {
  const { her, as } = two_members()
  bag(her)[BOOK] = 10
  for (const price of [105, 9000]) goods.CS_MIBAO_SELL2?.({ type: 2, sell_id: BOOK, num: 1, price }, as(her))
  const left = (later: number) => goods.CS_MIBAO_SELL?.({}, as(her, later)).total
  // The order of the looks matters, as each moves time on. At first both offers stand; after
  // DELIBERATION the one for 105 is sold to a resident; at OFFER_TIME the one for 9000 has run
  // out.
  expect([left(0), left(DELIBERATION), left(OFFER_TIME)]).toEqual([2, 1, 0])
  // Only the cheap one was sold: 105 less its fee of 5.
  expect(collect_all(as(her, OFFER_TIME), 2)).toBe(100)
  const mails = her.corners.mail as { mails: { award?: string }[] }
  // The unsold book returns by mail as an award, not straight into her bag.
  expect(mails.mails.at(-1)?.award).toBe(`4#${BOOK}#1`)
})
