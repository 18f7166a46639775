/*
 * Answers the requests of the anniversary: daily gift, draws, pass, shop, pieces of suits, year
 * review and the address for prizes. A handler looks up the run first and refuses or answers with
 * empty values when there is none. What belongs to one run lies in `kept`, what belongs to a day
 * in `today`, and the address stays with the player. Where something is paid, the checks come
 * first, then `take`, then `give`, so a refusal costs nothing. Loading the module also registers
 * how the draw token znq_lq is sold.
 */
import { gold, item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { REVIEW_AWARD } from '#festival/state/anniversary/gifts'
import { type PassDay, pass_days } from '#festival/state/anniversary/pass'
import { is_phone } from '#festival/state/anniversary/phone'
import {
  type AnniversaryPrize,
  anniversary_pool,
  bean_limit,
  DRAWS,
  has_real_prize,
  SURE,
  token_limits,
} from '#festival/state/anniversary/pool'
import { anniversary_suits, look_goods, piece_cost } from '#festival/state/anniversary/suits'
import {
  address_note,
  anniversary_claim,
  anniversary_draw,
  anniversary_exchange,
  anniversary_gift,
  piece_exchange,
} from '#festival/state/outcomes'
import { item_purchase } from '#player/state/bag/outcomes'
import { act_run, type Held, once_begun, per_run, type Run } from '../calendar'
import { claim } from '../claims'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { give, owned, take } from '../give'
import { all_paid } from '../ledger'
import { packs_of_act } from '../packs'
import { bring, drops_today, no_drops } from '../play_drops'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'
import { sell } from '../wares'
import { year_review } from '../year_review'
import { item_sales } from './bag'
import { tries_bought, tries_terms } from './tries'
import { cloth_of } from './wardrobe'

/** Home shows the anniversary by this act. */
const AT_HOME = 70

export const runs: Run[] = [
  {
    act_id: OZ_COMMON.ZNQ,
    name: '纪念庆典',
    text: '剪纸还在，剪纸的人也在',
    kind: acty_type.xianshi,
    days: 14,
    level: 10,
    banner: 1,
    with: [AT_HOME],
  },
  { act_id: AT_HOME, name: '纪念庆典' },
]

/** It comes with every draw. */
const BOX = 11_769
/**
 * Awards as text: kind#id#number, with a bar between two awards. Here that is 2 of znq_lq and 10
 * of znq_xd.
 */
const DAILY = `4#${OZ_ITEM.znq_lq}#2|4#${OZ_ITEM.znq_xd}#10`
/** So many deeds of hers bring one bean. */
const DEEDS = 1
/** Days after which she is no newcomer. */
const NEW = 7

/**
 * One record for each run, so it needs a run in hand. `claimed` is read by `pass_of` and handed to
 * `claim`, and `misses` and `won` go to `draw` with the whole record.
 */
export const kept = per_run('anniversary', () => ({
  /** Draws since the last great prize, and rows of single ones that she has. */
  misses: 0,
  won: [] as number[],
  claimed: [] as number[],
  /** By row of its shop. */
  exchanged: {} as Record<number, number>,
  beans: no_drops(),
  reviewed: false,
}))

/**
 * Looked up by visit and not by run, so it can be read while no anniversary is held. `bought`
 * counts tokens bought for gold only; those for zijin come from `tries_bought`.
 */
const today = daily('anniversary day', () => ({ gift: false, bought: 0 }))
/** Where a prize is sent that is no thing of the game. Nobody else is told. */
const address = corner('anniversary address', () => ({ name: '', phone: '', address: '' }))

/**
 * A run that is found need not be running: what only the running days allow, such as the gift, the
 * beans and the draws, tests `running` as well.
 */
const the_run = (visit: Visit): Held | undefined => act_run(visit, OZ_COMMON.ZNQ)
/**
 * The pass and the review ask through this one, and treat a run that has not begun like none at
 * all.
 */
const begun_run = (visit: Visit): Held | undefined => once_begun(visit, the_run(visit))

/**
 * Built anew for each request from the day, her VIP level, what she has paid in this run and what
 * is claimed, so none of it has to be kept up to date elsewhere.
 */
function pass_of(visit: Visit, run: Held): PassDay[] {
  const { user_vip: vip } = profile(visit.player)
  return pass_days({ day: run.day, vip, paid: all_paid(visit.player, run), claimed: kept(run).claimed })
}

/** Those for zijin and those for gold have each their own limit. */
tries_terms.set(OZ_ITEM.znq_lq, {
  // The level is read at each call, so a raised one counts at once.
  limit: ({ player }) => token_limits(profile(player).user_vip).zijin,
})
// Returns why the sale fails, or undefined when it went through. The whole number must fit: with a
// limit of 10 and 8 bought, asking for 3 is refused and not cut to 2. The limit is tested before
// the gold is taken, and `bought` grows only after payment. The token itself is not given here.
item_sales.set(OZ_ITEM.znq_lq, (visit, num, price) => {
  const own = today(visit)
  if (own.bought + num > token_limits(profile(visit.player).user_vip).gold) return item_purchase.full
  if (!take(visit, [gold(price)], num)) return item_purchase.too_poor
  own.bought += num
  return undefined
})

/** One draw after another, since a single prize comes only once. */
function draw_prizes(visit: Visit, run: Held, count: number): { won: Award[]; great: boolean } {
  // This is the live record, so what is pushed to `won` lasts beyond the request.
  const own = kept(run)
  const pool = anniversary_pool()
  // Each round draws one prize from a pool filtered afresh. If the third of ten brings a single
  // prize, the fourth can no longer bring it; one call for ten would see the pool as it was at the
  // start.
  const drawn = Array.from({ length: count }).flatMap(() => {
    const terms = { every: SURE, rare: ({ great }: AnniversaryPrize) => great, kept: own }
    const prizes = draw<AnniversaryPrize>(still_in(pool, own.won), 1, terms)
    own.won.push(...prizes.filter(({ once }) => once).map(({ row }) => row))
    return prizes
  })
  // Prizes are given one by one after the last draw, so the awards are listed in the order drawn.
  return { won: drawn.flatMap((prize) => give(visit, [prize], 'add')), great: drawn.some(({ great }) => great) }
}

/** What can be drawn now: nothing single twice. */
const still_in = (pool: readonly AnniversaryPrize[], won: readonly number[]): AnniversaryPrize[] =>
  pool.filter(({ row, once }) => !once || !won.includes(row))

export const handlers: Handlers = {
  CS_ZNQ_MAIN(_, visit) {
    const run = the_run(visit)
    if (!run) return { state: plain_outcome.refused }
    const own = kept(run)
    // The gift shows as 1 only while the run is running and today's is not yet taken. A newcomer
    // is younger than 7 * 86,400 = 604,800 seconds: at exactly seven days she is none.
    return {
      state: plain_outcome.done,
      daily_award: Number(run.running && !today(visit).gift),
      day: run.day,
      paytotal: all_paid(visit.player, run),
      review_isget: Number(own.reviewed),
      gift_buy: packs_of_act(visit, OZ_COMMON.ZNQ),
      isRookie: Number(visit.now - visit.player.since < NEW * 86_400),
    }
  },

  CS_ZNQ_MAIN_PICK(_, visit) {
    const run = the_run(visit)
    // Without a run the counts are told as zero and empty, since this answer has no state to
    // refuse with.
    const { misses: pickNum, won: onceAward } = run ? kept(run) : { misses: 0, won: [] }
    return { pickNum, onceAward, buy_num: today(visit).bought, buy_num_zj: tries_bought(visit, OZ_ITEM.znq_lq) }
  },

  CS_ZNQ_AWARD_INFO(_, visit) {
    const run = the_run(visit)
    return { award_info: { lq: run ? kept(run).claimed : [] } }
  },

  CS_ZNQ_DH_MAIN(_, visit) {
    const run = the_run(visit)
    const exchanged = run ? kept(run).exchanged : {}
    // Object keys are strings, so the row ids are turned back into numbers.
    return { dh_log: Object.entries(exchanged).map(([id, num]) => ({ inc_id: Number(id), num })) }
  },

  /** Her play brings beans; they are handed over when she asks for them. */
  CS_ZNQ_CAISE_NUM(_, visit) {
    const run = the_run(visit)
    if (!run) return { caise_num: 0 }
    const { beans } = kept(run)
    // The most beans that her play may bring, by her VIP level.
    const most = [{ type: itemtype.ITEM, id: OZ_ITEM.znq_xd, num: bean_limit(profile(visit.player).user_vip) }]
    // Once the run is no longer running nothing new is brought, but the count is still told.
    if (run.running) bring(visit, beans, most, () => DEEDS)
    return { caise_num: drops_today(visit, beans)[OZ_ITEM.znq_xd] ?? 0 }
  },

  CS_ZNQ_MAIN_LQ(_, visit) {
    if (!the_run(visit)?.running) return { state: anniversary_gift.closed }
    if (today(visit).gift) return { state: anniversary_gift.twice }
    // Marked before anything is given, so that a second request finds the gift taken.
    today(visit).gift = true
    give(visit, DAILY)
    return { state: anniversary_gift.done }
  },

  CS_ZNQ_PICK({ num }, visit) {
    const run = the_run(visit)
    const count = Number(num)
    if (!run) return { state: anniversary_draw.over }
    if (!run.running) return { state: anniversary_draw.closed }
    // Only the listed sizes pass. This also stops text that is no number, zero and negative counts
    // before they reach `take`.
    if (!DRAWS.includes(count)) return { state: anniversary_draw.bad }
    if (!take(visit, item(OZ_ITEM.znq_lq), count)) return { state: anniversary_draw.short }
    const { won, great } = draw_prizes(visit, run, count)
    const box = give(visit, item(BOX, count), 'add')
    // Read only after the draws: `misses` is copied out as a plain number and would otherwise tell
    // the count from before them.
    const { misses, won: onceAward } = kept(run)
    return {
      state: anniversary_draw.done,
      num: count,
      pickNum: misses,
      awards: [...won, ...box],
      flag: Number(great),
      onceAward,
    }
  },

  /** The pass can be claimed for as long as the anniversary is listed. */
  CS_ZNQ_AWARD_RECEIVE({ act_id: id }, visit) {
    const run = begun_run(visit)
    if (!run) return { state: anniversary_claim.closed }
    // An id that `claim` calls bad is told as closed; the other outcomes keep their names.
    const { outcome } = claim(visit, pass_of(visit, run), kept(run).claimed, id)
    return { state: anniversary_claim[outcome === 'bad' ? 'closed' : outcome] }
  },
  CS_ZNQ_XL_YJLQ(_, visit) {
    const run = begun_run(visit)
    if (!run) return { state: anniversary_claim.closed }
    // With no id given, the claim is not bound to one day. Whatever is not done is told as too
    // early.
    const { outcome } = claim(visit, pass_of(visit, run), kept(run).claimed)
    return { state: outcome === 'done' ? anniversary_claim.done : anniversary_claim.early }
  },

  CS_DUIHUAN_ZBDHQ({ type, num_or_id }, visit) {
    // Only pieces of the anniversary suits can be had here; any other cloth, or a type other than
    // 2, is answered as closed.
    const piece = anniversary_suits()
      .flatMap(({ pieces }) => pieces)
      .find(({ cloth_id }) => cloth_id === Number(num_or_id))
    if (!the_run(visit) || !piece || Number(type) !== 2) return { state: piece_exchange.closed }
    // Tested before payment, so she cannot pay for a piece she has.
    if (cloth_of(visit.player, piece.cloth_id)) return { state: piece_exchange.owned }
    if (!take(visit, piece_cost(piece.exchange_num))) return { state: piece_exchange.short }
    give(visit, [{ type: itemtype.CLOTH, id: piece.cloth_id, num: 1 }], 'add')
    // Counted after the payment, so it tells what is left.
    const surplus_num = owned(visit, { type: itemtype.ITEM, id: OZ_ITEM.znq_xd })
    return { state: piece_exchange.done, type: 2, num_or_id: piece.cloth_id, surplus_num }
  },

  CS_ZNQ_TX_DH({ id, num }, visit) {
    const run = the_run(visit)
    const row = rows('ZNQFCSHOP').find((ware) => ware.id === Number(id))
    if (!run) return { state: anniversary_exchange.over }
    if (!row) return { state: anniversary_exchange.bad }
    const { exchanged } = kept(run)
    // `sell` gets the record of this run itself, and the count told below is read from it after
    // the sale. A missing `num` is told as 1.
    const { outcome } = sell(visit, look_goods(row), num, exchanged, 'add')
    if (outcome !== 'done') return { state: anniversary_exchange[outcome] }
    const [award] = awards.get_award(row.awards)
    return {
      state: anniversary_exchange.done,
      type: award?.type ?? 0,
      id: row.id,
      num: Number(num ?? 1),
      exchange_num: exchanged[row.id] ?? 0,
    }
  },

  CS_ZNQ_REVIEW: (_, visit) =>
    begun_run(visit) ? { state: plain_outcome.done, ...year_review(visit) } : { state: plain_outcome.refused },
  CS_ZNQ_REVIEW_AWARD(_, visit) {
    const run = begun_run(visit)
    if (!run) return { state: anniversary_gift.closed }
    if (kept(run).reviewed) return { state: anniversary_gift.twice }
    // Kept with the run, so the award comes once in each anniversary, not once a day.
    kept(run).reviewed = true
    give(visit, REVIEW_AWARD)
    return { state: anniversary_gift.done, review_isget: 1 }
  },

  /** 1 reads the address, 2 saves it, for whoever has won something to be sent. */
  CS_ZNQ_ADRESS(ask, visit) {
    const run = the_run(visit)
    const own = address(visit.player)
    const fields = [ask.name, ask.phone, ask.address].map(text_of)
    // Comes before the type is looked at: without such a prize in this run she can neither read
    // nor save an address.
    if (!run || !has_real_prize(kept(run).won)) return { state: address_note.no_prize }
    if (Number(ask.type) !== 2) return { state: address_note.told, ...own }
    const [name = '', phone = '', place = ''] = fields
    // All three fields are tested before the first is written, so an incomplete form leaves the
    // earlier address whole.
    if (!name || !place || !is_phone(phone)) return { state: address_note.incomplete }
    own.name = name
    own.phone = phone
    own.address = place
    return { state: address_note.saved }
  },
}

/**
 * Longer text is cut, not refused: of 100 characters the first 80 stay. Blanks at the ends go
 * first, so a name of blanks only becomes empty and counts as missing.
 */
const LONGEST = 80
const text_of = (value: Cell | undefined): string =>
  String(value ?? '')
    .trim()
    .slice(0, LONGEST)
