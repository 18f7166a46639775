/** What is bought must not fetch more than it has cost. Each test fails for as long as the gap is there. */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { OZ_COMMON } from '#core/names/common'
import { get_way, itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import { scdj } from '#core/names/palace'
import { address_of } from '#palace/state/address'
import { BUILDINGS } from '#palace/state/garden'
import { wine_serving } from '#palace/state/gardens/outcomes'
import { summoning } from '#palace/state/summons/outcomes'
import { item_purchase } from '#player/state/bag/outcomes'
import { child_offer } from '#player/state/market/outcomes'
import { graduating } from '#social/state/outcomes'
import { find_mode } from '#social/state/schools'
import { clothes_exchange } from '#wardrobe/state/outcomes'
import { DAY, HOUR, set_phase } from './calendar'
import type { Visit } from './define'
import { retreat } from './gardens'
import { handlers as anniversary } from './handlers/anniversary'
import { bag, handlers as shelf } from './handlers/bag'
import { handlers as clothes } from './handlers/clothes_draw'
import { handlers as packs } from './handlers/gift_items'
import { handlers as realm } from './handlers/guild_realm'
import { handlers as market } from './handlers/market'
import { handlers as families } from './handlers/market_children'
import { handlers as school } from './handlers/masters'
import { handlers as garden } from './handlers/palace_garden'
import { handlers as gifts } from './handlers/palace_gifts'
import { handlers as resting } from './handlers/palace_retreat'
import { handlers as summons } from './handlers/palace_summons'
import { purse } from './handlers/purse'
import { handlers as shop } from './handlers/shop'
import { handlers as wild } from './handlers/spirit_catch'
import { handlers as sweeps } from './handlers/sweeps'
import { handlers as things } from './handlers/things'
import { handlers as tries } from './handlers/tries'
import { add_child, add_guest, household } from './household'
import type { Offer } from './market'
import { newcomer } from './newcomer'
import { manner, residents } from './others'
import { load_tables } from './playing'
import { profile } from './profile'
import { by_rules, rows } from './rows'
import { menagerie } from './spirits'
import { offers } from './stalls'
import { two_roles } from './two_roles'
import { vip_limit } from './vip'
import { seconds } from './World'
import './handler_files'

/**
 * A purse without the entry counts as none, so the sums and comparisons below get a number.
 */
const gold = ({ player }: Visit): number => purse(player)[itemtype.YBAO] ?? 0

// The price in each row only sizes the order: 100 gold at 60 asks for one pack. What is really
// taken is up to the handler, so a changed price must be changed here too.
test.each([
  [
    'the price of its row',
    971,
    (visit: Visit, num: number) => shelf.CS_BUY_ITEM?.({ item_id: 971, num } as never, visit),
    20,
  ],
  [
    'the price of its row',
    972,
    (visit: Visit, num: number) => shelf.CS_BUY_ITEM?.({ item_id: 972, num } as never, visit),
    20,
  ],
  ['the general shop', 971, (visit: Visit, num: number) => shop.CS_SHOP_BUY?.({ id: 971, num } as never, visit), 60],
])('a pack for %s holds no more gold than it costs: %i', (_, item_id, buy, price) => {
  const visit = newcomer()
  const log = [gold(visit)]
  // Each round puts all her gold into packs again, so that even a small gain per pack adds up over
  // five rounds.
  for (let round = 0; round < 5; round++) {
    const num = Math.floor(gold(visit) / price)
    buy(visit, num)
    // Opens all the packs in the bag, not only those of this round, so that none bought stays out
    // of the count.
    packs.CS_PACK_LIBAO_USE?.({ item_id, num: bag(visit.player)[item_id] ?? 0 } as never, visit)
    log.push(gold(visit))
  }
  expect(log.at(-1)).toBeLessThanOrEqual(log[0] ?? 0)
})

/**
 * The request names the price of the whole lot: 20 pieces at 35 ask for 700.
 */
const sell_all = (visit: Visit, item_id: number, price: number): void => {
  const num = bag(visit.player)[item_id] ?? 0
  market.CS_MIBAO_SELL2?.({ type: 2, sell_id: item_id, num, price: price * num } as never, visit)
}

/** A day later she fetches what residents have paid, and makes gold of it. */
function collect(visit: Visit): Visit {
  // Only the clock is copied; the player is the same object, so her bag and purse carry over.
  // Callers must go on with the visit returned here, or their next request happens a day earlier.
  const later = { ...visit, now: visit.now + DAY }
  market.CS_XYD_MAIN?.({} as never, later)
  market.CS_XYD_AWARD_LQ?.({ type: 2 } as never, later)
  // The amount is read after the award has been fetched, so it takes in what the sale has just
  // brought.
  market.CS_HSB_DH?.({ num: purse(later.player)[itemtype.ZIJIN] ?? 0 } as never, later)
  return later
}

test('residents pay no more for a thing than the shop asks', () => {
  const TUSK = 1018
  let visit = newcomer('m1', seconds())
  // 1000 gold orders 20 tusks at 50 each, enough for a lot worth selling.
  purse(visit.player)[itemtype.YBAO] = 1000
  const log = [gold(visit)]
  for (let round = 0; round < 5; round++) {
    shelf.CS_BUY_ITEM?.({ item_id: TUSK, num: Math.floor(gold(visit) / 50) } as never, visit)
    // Even rounds ask 35 apiece and odd rounds 70, which tries a price below the 50 of the
    // purchase and one above it.
    sell_all(visit, TUSK, round % 2 ? 70 : 35)
    // The next round has to start from the later visit, since the sale was settled a day on.
    visit = collect(visit)
    log.push(gold(visit))
  }
  expect(log.at(-1)).toBeLessThanOrEqual(log[0] ?? 0)
})

test('what residents sell fetches no more when she sells it on', () => {
  let visit = newcomer('m1', seconds())
  purse(visit.player)[itemtype.ZIJIN] = 10_000
  // What she holds in ZIJIN is counted as gold one to one, because `collect` turns all that is
  // left of it into gold at the end.
  const start = gold(visit) + 10_000
  const usual = (id: number): number => rows('CB_PRICE').find(({ equip_id }) => equip_id === id)?.floor_price ?? 0
  // Compares lots of different size by their price against the usual one: 5 pieces for 140 with a
  // usual price of 35 give 140 / 175 = 0.8. The smallest number is the best bargain, and the
  // likeliest to fetch a profit.
  const dearness = ({ item_id, num, price }: Offer): number => price / (num * usual(item_id))
  const [cheapest] = offers(visit, 'goods')
    .filter(({ type, price }) => type === itemtype.ITEM && price < 200)
    .sort((one, other) => dearness(one) - dearness(other))
  const { id = 0, item_id = 0 } = cheapest ?? {}
  // Empties the bag of that thing first, so that `sell_all` offers just what this purchase brings.
  bag(visit.player)[item_id] = 0
  // The purchase has to be checked: if it were refused there would be nothing to sell, and the
  // last line would hold without proving anything.
  expect(market.CS_MIBAO_BUY_DEAL?.({ id } as never, visit)).toMatchObject({ state: 1 })
  sell_all(visit, item_id, usual(item_id))
  visit = collect(visit)
  expect(gold(visit)).toBeLessThanOrEqual(start)
})

test('what a shop sells at a discount fetches no more than that', () => {
  let visit = newcomer('m1', seconds())
  const CAKE = 1001
  // The lowest price of a single piece among the rows that award it: 90 for 5 gives 18. Rows with
  // another award yield an empty list, which `flatMap` drops.
  const discount = Math.min(
    ...rows('SHOP11').flatMap((row) => (row.award_id === CAKE ? row.price / row.award_num : [])),
  )
  // The ten are put into the bag without payment, so the last line compares the gain with what
  // they would have cost: at 18 each no more than 180.
  bag(visit.player)[CAKE] = 10
  const before = gold(visit)
  sell_all(visit, CAKE, 35)
  visit = collect(visit)
  expect(gold(visit) - before).toBeLessThanOrEqual(10 * discount)
})

test('a day in the garden brings less stamina than a day at the table', () => {
  load_tables()
  const visit = newcomer('m1', seconds())
  const HARVESTS = 3
  for (let harvest = 1; harvest <= HARVESTS; harvest++) {
    // Spreads the harvests evenly: 8, 16 and 24 hours after the start.
    const later = { ...visit, now: visit.now + (harvest * DAY) / HARVESTS }
    for (const building of BUILDINGS) garden.CS_YHYUAN_LQ?.({ building } as never, later)
  }
  const own = bag(visit.player)
  // Whatever she had or harvested of it is cleared, so that only what the flower shop sells is
  // counted.
  own[1001] = 0
  // Spends all that the garden brought on this one thing, row by row: 37 of the cost at 5 each buy
  // 7. The amount is read anew for each row, so a row takes only what the one before has left.
  for (const { id, equip_id, cost, cost_num } of rows('FLOWERSHOP'))
    if (equip_id === 1001) garden.CS_YHYUAN_BUY?.({ id, num: Math.floor((own[cost] ?? 0) / cost_num) } as never, visit)
  // Each piece stands for 60 stamina, so two pass with 120 and a third fails with 180.
  expect(60 * (own[1001] ?? 0)).toBeLessThanOrEqual(120)
})

test('what merchants bring every day fetches less gold than her tasks do', () => {
  let visit = newcomer('m1', seconds())
  const TUSK = 1018
  const before = gold(visit)
  // Thirty tusks are more than the three lots of 5 need, so the stock is never what ends the
  // sales.
  bag(visit.player)[TUSK] = 30
  for (let lot = 0; lot < 3; lot++) {
    // Five for 175 is 35 apiece. One such lot stays under the 200 allowed below, while two would
    // ask for 350.
    market.CS_MIBAO_SELL2?.({ type: 2, sell_id: TUSK, num: 5, price: 175 } as never, visit)
    visit = { ...visit, now: visit.now + HOUR }
    market.CS_XYD_MAIN?.({} as never, visit)
  }
  market.CS_XYD_AWARD_LQ?.({ type: 2 } as never, visit)
  market.CS_HSB_DH?.({ num: purse(visit.player)[itemtype.ZIJIN] ?? 0 } as never, visit)
  expect(gold(visit) - before).toBeLessThanOrEqual(200)
})

test('what a stage drops fetches no more gold than the stamina that it takes', () => {
  const BEST = 66
  let visit = newcomer('m1', seconds())
  Object.assign(profile(visit.player), { user_lv: 60, tg_stage_id: 96 })
  // With no stamina of her own, the sweeps can use only what she buys, and its price is part of
  // the balance.
  Object.assign(purse(visit.player), { [itemtype.YBAO]: 1000, [itemtype.TILI]: 0 })
  // Noted before the stamina is bought, so that the drops have to make up for that cost first.
  const before = gold(visit)
  const notes = bag(visit.player)[903] ?? 0
  shelf.CS_BUY_ITEM?.({ item_id: 1001, num: 4 } as never, visit)
  things.CS_PACK_USE_TILI_ITEM?.({ item_id: 1001, num: 4 } as never, visit)
  // The counter moves no clock: all three requests are made at the same moment.
  for (let day = 0; day < 3; day++) sweeps.CS_FUBEN_SAODANG?.({ stage: BEST, type: 10 } as never, visit)
  // Makes sure that the sweeps have dropped something. Without this, sweeps that were refused
  // would pass the test with nothing to sell.
  expect(bag(visit.player)[903] ?? 0).toBeGreaterThan(notes)
  for (const [item_id, price] of [
    [902, 6],
    [903, 21],
  ] as const)
    sell_all(visit, item_id, price)
  visit = collect(visit)
  expect(gold(visit)).toBeLessThanOrEqual(before)
})

test('a heirloom that she has already is worth no more silver than gold buys elsewhere', () => {
  const visit = newcomer()
  purse(visit.player)[itemtype.YBAO] = 20_000
  const before = purse(visit.player)[itemtype.YINBI] ?? 0
  shelf.CS_BUY_ITEM?.({ item_id: 49803, num: 1000 } as never, visit)
  packs.CS_PACK_CHUANCHENG_USE?.({ item_id: 49803, num: 1000 } as never, visit)
  const gained = (purse(visit.player)[itemtype.YINBI] ?? 0) - before
  // Takes the whole 20,000 as spent, so a gain of 20,800,000 silver or more fails.
  expect(gained / 20_000).toBeLessThan(1040)
})

test('a child fetches no more gold than the soup and the card that bring the next one', () => {
  const SOUP_AND_CARD = 80 + 20
  const { her, as } = two_roles()
  // Only children with a `fenghao` are offered, each for 101, one gold above what the next child
  // costs.
  const offered = household(her)
    .children.filter(({ fenghao }) => fenghao)
    .map(({ id }) => families.CS_HS_GUA_ZN?.({ zinv_id: id, price: SOUP_AND_CARD + 1 } as never, as(her)))
  // At least one offer must have been taken; else the refusal below would only say that nothing
  // was for sale.
  expect(offered).toContainEqual(expect.objectContaining({ state: child_offer.done }))
  market.CS_XYD_MAIN?.({} as never, as(her, HOUR))
  // An hour later there is nothing to fetch, which shows that no resident paid the 101.
  expect(market.CS_XYD_AWARD_LQ?.({ type: 1 } as never, as(her, HOUR))).toMatchObject({ state: error_code.refused })
})

test('a spirit caught for a little stamina fetches no more gold than that stamina costs', () => {
  let visit = newcomer('m1', seconds())
  Object.assign(profile(visit.player), { user_lv: 20, tg_stage_id: 30 })
  // A copy, because the purse itself changes with every sale and purchase below.
  const start = { ...purse(visit.player) }
  const log: number[] = []
  for (let round = 0; round < 4; round++) {
    // Goes on while there is stamina for another catch. State 5 needs a choice, state 6 simply
    // tries again, and any other ends the loop, which could otherwise run forever on an answer
    // that takes no stamina.
    while ((purse(visit.player)[itemtype.TILI] ?? 0) >= 6) {
      const met = wild.CS_ZHUOYAO?.({ id: 1 } as never, visit) as { state: number }
      if (met.state === 5) wild.CS_ZHUOYAO_SELECTED?.({ chose: 2, sl: 'succ' } as never, visit)
      else if (met.state !== 6) break
    }
    // Walks through a copy of the list, so that a spirit that leaves it by being sold does not
    // make the loop skip the next.
    for (const { id, mid } of [...menagerie(visit.player).all]) {
      const talent = rows('ELF').find((row) => row.id === mid)?.Talent ?? 0
      // Asks twice the amount listed for the talent: talent 3 gives 2 * 160 = 320. A talent
      // outside the list gives 0.
      const price = 2 * ([0, 20, 60, 160, 420, 900, 2400][talent] ?? 0)
      const told = market.CS_ELF_SELL?.({ elf_id: id, price } as never, visit) as { state: number }
      // On state 3 she waits 301 seconds, opens the market and offers the same spirit once more.
      // The later time is kept for the spirits that follow.
      if (told.state === 3) {
        visit = { ...visit, now: visit.now + 301 }
        market.CS_XYD_MAIN?.({} as never, visit)
        market.CS_ELF_SELL?.({ elf_id: id, price } as never, visit)
      }
    }
    visit = { ...visit, now: visit.now + 301 }
    market.CS_XYD_MAIN?.({} as never, visit)
    market.CS_XYD_AWARD_LQ?.({ type: 3 } as never, visit)
    market.CS_HSB_DH?.({ num: purse(visit.player)[itemtype.ZIJIN] ?? 0 } as never, visit)
    // Gold is noted before the next stamina is bought, so the last entry bears the cost of three
    // purchases, not of the fourth.
    log.push(gold(visit))
    shelf.CS_BUY_ITEM?.({ item_id: 1001, num: 2 } as never, visit)
    things.CS_PACK_USE_TILI_ITEM?.({ item_id: 1001, num: 2 } as never, visit)
  }
  expect(log.at(-1)).toBeLessThanOrEqual(start[itemtype.YBAO] ?? 0)
})

/** A ticket, and the place that sells it beside the shop. */
const TICKETS = {
  asura: {
    id: OZ_ITEM.xlzz,
    limit: 'asura_buy_limit',
    buy: (visit: Visit, num: number) => tries.CS_TOWER_TYAO?.({ item_id: OZ_ITEM.xlzz, num }, visit),
  },
  'the realm': {
    id: OZ_ITEM.mjys,
    limit: 'secret_key',
    buy: (visit: Visit, num: number) => realm.CS_UNIONMJ_BUYMJYS?.({ num }, visit),
  },
} as const

// With a limit of 5, an order for 6 is refused whole, 4 are bought, and of two single purchases at
// the other place just one may succeed: she ends with 5 more than she had.
test.each(Object.entries(TICKETS))('tickets of %s are as few a day wherever she buys them', (_, { id, limit, buy }) => {
  const visit = newcomer('m1', seconds())
  // She has plenty of both currencies, so that only the daily limit can stop her.
  Object.assign(purse(visit.player), { [itemtype.YBAO]: 9000, [itemtype.ZIJIN]: 9000 })
  const had = bag(visit.player)[id] ?? 0
  const most = vip_limit(visit.player, limit)
  expect(shelf.CS_BUY_ITEM?.({ item_id: id, num: most + 1 } as never, visit)).toEqual({ state: item_purchase.used_up })
  shelf.CS_BUY_ITEM?.({ item_id: id, num: most - 1 } as never, visit)
  for (let more = 0; more < 2; more++) buy(visit, 1)
  expect(bag(visit.player)[id]).toBe(had + most)
})

test('whatever has the way to be bought is sold', () => {
  const visit = newcomer('m1', seconds())
  profile(visit.player).user_vip = 12
  Object.assign(purse(visit.player), { [itemtype.YBAO]: 1e9 })
  const is_sold = (item_id: number): boolean => {
    const answer = by_rules(() => shelf.CS_BUY_ITEM?.({ item_id, num: 1 }, visit))
    // `Object` turns a missing answer into an empty object, so an item without a reply counts as
    // not sold instead of throwing.
    return Object(answer).state === item_purchase.done
  }
  // The path is split before the search, so that a way matches as a whole: 1 is not found in
  // "11|12". Items without a `Buyprice2` are left out.
  const priced = rows('EQUIPOBTAIN2').filter(
    ({ id, type, path }) =>
      type === itemtype.ITEM &&
      String(path).split('|').includes(String(get_way.buy)) &&
      rows('EQUIP').some((item) => item.id === id && item.Buyprice2),
  )
  // Compares with an empty list rather than a count, so that a failure shows which rows are not
  // sold.
  expect(priced.filter(({ id }) => !is_sold(id))).toEqual([])
})

/** What a draw takes, and what she does with all that it brings to have another ticket. */
const DRAWS = {
  anniversary: {
    ticket: 1151,
    pick: (visit: Visit) => anniversary.CS_ZNQ_PICK?.({ num: 1 }, visit),
    exchange(visit: Visit) {
      packs.CS_PACK_LIBAO_USE?.({ item_id: 11_769, num: 1 } as never, visit)
      anniversary.CS_ZNQ_TX_DH?.({ id: 101, num: 1 }, visit)
    },
  },
  clothes: {
    ticket: 1048,
    pick: (visit: Visit) => clothes.CS_CLOTH_PICK_BUY?.({ type: 0, in_guide: 0 }, visit),
    exchange(visit: Visit) {
      // The closing # belongs to the prefix: without it an award of item 10480 would pass for the
      // ticket 1048.
      const tickets = rows('CLOTHPOOLSHOP').filter(({ award }) => String(award).startsWith('4#1048#'))
      // Repeats each exchange until it is no longer `done`; the empty body is intended, as the
      // condition does the work.
      for (const { id } of tickets) while (clothes.CS_PICK_DH?.({ id }, visit).state === clothes_exchange.done);
    },
  },
}

test.each(Object.entries(DRAWS))(
  'draws of %s do not pay for further draws without end',
  (_, { ticket, pick, exchange }) => {
    const { her, as } = two_roles('top1')
    const visit = as(her)
    set_phase(her, OZ_COMMON.ZNQ, 'open', visit.now)
    // Starts with exactly 20 tickets and none of the other things, so that further draws can come
    // only from what the draws bring.
    Object.assign(bag(her), { [ticket]: 20, 1049: 0, 1152: 0, 11769: 0 })
    let draws = 0
    // Ends when the tickets run out, or at 200 draws, which stands for a circle that feeds itself.
    for (; draws < 200 && bag(her)[ticket]; draws++) {
      pick(visit)
      exchange(visit)
    }
    // Twenty tickets must give at least twenty draws; fewer would mean that the exchange or the
    // draw took too many.
    expect(draws).toBeGreaterThanOrEqual(20)
    expect(draws).toBeLessThan(200)
  },
)

test('a letter calls its consort three times a day, and for a tablet each after that', () => {
  // A fixed seed gives the same chances on every run.
  chance.seed(1)
  const visit = newcomer('m1', seconds())
  const home = household(visit.player)
  // who has no child at all bears one at once, and rests
  add_child(home)
  const about = { id: Number(add_guest(home).id), type: 0 }
  Object.assign(bag(visit.player), { [scdj.jplj]: 1, [OZ_ITEM.ltp]: 2 })
  gifts.CS_FZ_SCDJ?.({ ...about, zinv_id: 0, item_id: scdj.jplj, num: 1 }, visit)
  // Tries nine times at one moment, more than can succeed, and counts the calls that did.
  const calls = (now: number): number =>
    Array.from({ length: 9 }, () => summons.CS_YXD_SHIQIN?.(about, { ...visit, now })).filter(
      (reply) => reply?.state === summoning.done,
    ).length
  // The order matters: the first day has 3 calls by the letter and 2 by the tablets, which are
  // then used up, so the next day has only 3.
  expect([calls(visit.now), calls(visit.now + DAY)]).toEqual([5, 3])
})

test('who takes apprentices that could graduate at once waits a week for each gift', () => {
  const visit = newcomer('m1', 100 * DAY)
  profile(visit.player).user_lv = 60
  // Looks for a resident of her own `sid` who is willing and whose level is from 30 to 59.
  const apprentice = residents(visit.world).find((other) => {
    const { user_lv } = profile(other)
    return other.sid === visit.player.sid && manner(other) === 'willing' && user_lv >= 30 && user_lv < 60
  })
  const id = apprentice?.user_id
  school.CS_SHITU_BSSTEND?.({ type: find_mode.apprentices, id } as never, visit)
  // Six days are too early, the seventh graduates, and a second try on that same day finds no bond
  // any more. The steps share one state, so they must run in this order.
  const states = [0, 6, 7, 7].map((days) => {
    const later = { ...visit, now: visit.now + days * DAY }
    school.CS_SHITU_DATA?.({} as never, later)
    return school.CS_SHITU_CHUSHI?.({ id } as never, later)?.state
  })
  expect(states).toEqual([graduating.early, graduating.early, graduating.done, graduating.no_bond])
})

test('who rests in the retreat has wine once a day, also when she has been home since', () => {
  const visit = newcomer('m1', 100 * DAY)
  const { player } = visit
  const who = add_guest(household(player))
  // One for each serving that is tried, so that the refusal is not for want of wine.
  bag(player)[OZ_ITEM.hjqj] = 3
  // Each call sends the guest to the retreat, serves her and brings her home again, so the second
  // serving is refused although she has come anew.
  const serve = (hours: number) => {
    const later = { ...visit, now: visit.now + hours * HOUR }
    resting.CS_GONGYUAN_ANZHI?.({ mid: address_of(who, 'info').id } as never, later)
    // The id is read after she has moved in; an empty retreat gives 0.
    const [{ gongyuan_id } = { gongyuan_id: 0 }] = retreat(player).members
    const state = resting.CS_GONGYUAN_SC?.({ gongyuan_id } as never, later)?.state
    resting.CS_GONGYUAN_ZHAOHUI?.({ gongyuan_id, palace_id: 0 } as never, later)
    return state
  }
  // Hour 6 comes too soon after hour 1, while hour 25 is a full day after it.
  expect([1, 6, 25].map(serve)).toEqual([wine_serving.done, wine_serving.twice, wine_serving.done])
})
