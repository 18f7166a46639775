/*
 * Runs the draws for clothes, the wish for one cloth, the shop beside the pool and the making of
 * clothes from recipes. Requests come in through the handlers at the end, where the base and
 * custom variants share one function and differ by the pool kind passed in. Draws and wishes go
 * through state_of first, which drops a wish that has ended. A draw then raises the luck kept
 * beside the wish until the wished cloth comes. The refusals are tested before anything is taken,
 * so a refused request costs nothing.
 */
import { sum } from '#core/growth/cost'
import { WINTER } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { materials_of, may_make, recipe_of } from '#wardrobe/state/craft_rules'
import { CUSTOM_FROM } from '#wardrobe/state/custom_rules'
import {
  clothes_draw,
  clothes_exchange,
  clothes_making,
  clothes_wish,
  custom_clothes_wish,
} from '#wardrobe/state/outcomes'
import { DRAWS, draws_for_wish, open_pool, pool_kind, pool_row, pool_rows, prizes_of } from '#wardrobe/state/pool_rules'
import { act_run } from '../calendar'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { give, owned, take } from '../give'
import { keepsakes } from '../keepsakes'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { custom_suits } from './custom_suits'
import { hero_of } from './heroes'
import { cloth_of, grant, wardrobe } from './wardrobe'

const { base, custom } = pool_kind

/** Pool > the wish that she has made, and what she has gathered for it. */
const wishes = corner('cloth_wishes', () => ({ [base]: { wish: 0, luck: 0 }, [custom]: { wish: 0, luck: 0 } }))
/**
 * Counts draws and not purchases: a purchase of ten adds ten. Base and custom pools have separate
 * counts.
 */
const drawn = daily('cloth_draws', () => ({ [base]: 0, [custom]: 0 }))

/**
 * The custom pool opens by the number of clothes owned, so this is asked anew on each request and
 * not stored.
 */
const custom_open = (player: Player): boolean => wardrobe(player).clothes.length >= CUSTOM_FROM

/**
 * A wish of 0 stands for none. Text that is no number becomes NaN, which equals no id, so the
 * result is undefined and callers treat it as no wish.
 */
const wish_row = (kind: pool_kind, pool: number, wish: unknown) =>
  pool_rows('CLOTHPOOLWISH', kind, pool).find(({ id }) => id === Number(wish))

/** The running pool, and her wish in it, which ends when she owns the cloth. */
function state_of(kind: pool_kind, visit: Visit) {
  const pool = open_pool(kind, visit.now)
  const own = wishes(visit.player)[kind]
  const wished = wish_row(kind, pool, own.wish)
  // Looking the wish up in the running pool also ends one that was made in an earlier pool and
  // isn't listed in this one. Luck goes with it, since it was gathered for that wish alone.
  if (!wished || cloth_of(visit.player, wished.cloth_id)) {
    own.wish = 0
    own.luck = 0
  }
  // The spread copies wish and luck after the clearing above. Later changes to the stored wish
  // don't reach this result, which is why buy calls state_of again after drawing.
  return { pool, ...own, today_pick_num: drawn(visit)[kind] }
}

/** Draws by the weights that the screen explains; the wished cloth comes at the latest when its luck is full. */
function draw_clothes(kind: pool_kind, pool: number, count: number, player: Player) {
  const own = wishes(player)[kind]
  const prizes = prizes_of(kind, pool)
  // Prizes are drawn together, then walked in order, as the luck rises with each one. Should the
  // wish come true at the fourth of ten, the other six pass through unchanged, because the wish is
  // 0 by then.
  return draw(prizes, count).map((prize) => {
    const wished = wish_row(kind, pool, own.wish)
    if (!wished) return prize
    // Luck rises before the test below, so the draw that fills it is itself the one that brings
    // the wished cloth. A pool without a luck row adds nothing.
    own.luck += pool_rows('CLOTHPOOLLUCK', kind, pool)[0]?.luck_once ?? 0
    // The drawn prize stands while it is another cloth and draws_for_wish still gives a number
    // above zero. Otherwise the wish is met, by chance or by full luck, and both values start
    // again from 0.
    if (prize.cloth_id !== wished.cloth_id && draws_for_wish(kind, pool, own.luck)) return prize
    own.wish = 0
    own.luck = 0
    // On full luck the drawn prize is swapped for the wished one. If the pool's prizes don't hold
    // that cloth, she keeps what she drew.
    return prizes.find(({ cloth_id }) => cloth_id === wished.cloth_id) ?? prize
  })
}

/**
 * Sells one bundle of draws. The day's count, the deed and the prizes follow the payment, so they
 * change only for a purchase that was paid.
 */
const buy = (kind: pool_kind, asked: unknown, visit: Visit) => {
  const { pool } = state_of(kind, visit)
  const row = pool_row(kind, pool)
  const type = Number(asked)
  // The type is an index into DRAWS and into the three prices below, so both lists must keep the
  // same order. An unknown type gives undefined and is refused.
  const count = DRAWS[type]
  if (!row || !count) return { state: clothes_draw.bad }
  if (kind === custom && !custom_open(visit.player)) return { state: clothes_draw.closed }
  // A bundle must fit as a whole: with a limit of 100 and 95 drawn, a bundle of ten would make 105
  // and is refused, though five single draws would pass.
  if (drawn(visit)[kind] + count > row.limit_num) return { state: clothes_draw.used_up }
  const cost = awards.get_cost([row.cost_item2, row.cost_item2_ten, row.cost_item2_hundred][type])
  if (!take(visit, [cost])) return { state: clothes_draw.too_poor }
  drawn(visit)[kind] += count
  // A base purchase counts for as many deeds as it has draws, a custom one counts once whatever
  // its size.
  deed(visit, 'ncg_pick', kind === base ? count : 1)
  give(visit, sum_of(draw_clothes(kind, pool, count, visit.player)), 'add')
  // Read again after the prizes are given, so that the answer shows the luck gained, or 0 for both
  // if the wish was met.
  const { wish, luck } = state_of(kind, visit)
  return {
    state: clothes_draw.done,
    type,
    frequencies: count,
    item_id: cost.id,
    item_num: owned(visit, cost),
    wish,
    luck,
  }
}

/** Clothes stay apart: the second of a kind becomes goods. */
const sum_of = (prizes: readonly { award: unknown; cloth_id?: number }[]) => {
  // One award text may name several things, hence the flattening before the lists are joined.
  const entries = (list: typeof prizes) => list.flatMap(({ award }) => awards.get_award(String(award)))
  return [
    ...entries(prizes.filter(({ cloth_id }) => cloth_id)),
    ...sum(entries(prizes.filter(({ cloth_id }) => !cloth_id))),
  ]
}

/**
 * One wish per pool kind at a time. It can't be exchanged for another; a new one is possible once
 * state_of has cleared the old.
 */
const make_wish = (kind: pool_kind, asked: unknown, visit: Visit) => {
  const { pool, wish } = state_of(kind, visit)
  const row = wish_row(kind, pool, asked)
  if (kind === custom && !custom_open(visit.player)) return { state: custom_clothes_wish.closed }
  if (wish) return { state: kind === base ? clothes_wish.twice : custom_clothes_wish.bad }
  if (!row || cloth_of(visit.player, row.cloth_id)) return { state: clothes_wish.bad }
  // Replaces the whole entry, so luck starts at 0 for the new wish.
  wishes(visit.player)[kind] = { wish: row.id, luck: 0 }
  return { state: clothes_wish.done, id: row.id }
}

/** Goods of a festival, for as long as it is listed. */
const festive_goods = (visit: Visit) =>
  act_run(visit, WINTER) ? rows('XMASITEM').map((row) => ({ ...row, cost_item: row.cost })) : []

const exchange = (kind: pool_kind, asked: unknown, visit: Visit) => {
  // The pool's goods stand first, so if a festive ware had the same id, find would return the
  // pool's.
  const goods = [...pool_rows('CLOTHPOOLSHOP', kind, open_pool(kind, visit.now)), ...festive_goods(visit)]
  const ware = goods.find(({ id }) => id === Number(asked))
  if (!ware) return { state: clothes_exchange.unknown }
  if (kind === custom && !custom_open(visit.player)) return { state: clothes_exchange.closed }
  // Goods without a cloth_id skip this test and may be bought again. A cloth that she owns is
  // refused before the price is taken.
  if (ware.cloth_id && cloth_of(visit.player, ware.cloth_id)) return { state: clothes_exchange.bad }
  if (!take(visit, ware.cost_item)) return { state: clothes_exchange.short }
  give(visit, ware.award)
  return { state: clothes_exchange.done, id: ware.id }
}

/**
 * Answers the questions that may_make asks about her, so the rule itself needn't know how the
 * server stores players.
 */
const maker = (player: Player) => ({
  level: profile(player).user_lv,
  vip: profile(player).user_vip,
  has_hero: (mid: number) => !!hero_of(player, { mid }),
  // A keepsake that she lacks counts as 0 stars. The hero id is turned into a number before the
  // strict comparison.
  keepsake_stars: (mid: number) => keepsakes(player).find(({ hero_id }) => Number(hero_id) === mid)?.star ?? 0,
})

export const handlers: Handlers = {
  CS_PICK_MAIN: (_, visit) => ({ state: plain_outcome.done, ...state_of(base, visit) }),
  CS_PICK_MAIN_CUSTOM: (_, visit) => ({
    state: plain_outcome.done,
    ...state_of(custom, visit),
    ...custom_suits(visit.player),
  }),
  CS_CLOTH_PICK_BUY: ({ type }, visit) => buy(base, type, visit),
  CS_CLOTH_PICK_BUY_CUSTOM: ({ type }, visit) => buy(custom, type, visit),
  CS_CLOTH_PICK_XYUAN: ({ id }, visit) => make_wish(base, id, visit),
  CS_CLOTH_PICK_XYUAN_CUSTOM: ({ id }, visit) => make_wish(custom, id, visit),
  CS_PICK_DH: ({ id }, visit) => exchange(base, id, visit),
  CS_PICK_DH_CUSTOM: ({ id }, visit) => exchange(custom, id, visit),
  // Several rows can name the same suit; the Set leaves one of each, in the order of the table.
  CS_CLOTH_PRESHOW: () => ({ suits: [...new Set(rows('PRECLOTHSHOW').map(({ suit_id }) => suit_id))] }),

  CS_CLOTH_ZHIZUO({ cloth_id }, visit) {
    const { player } = visit
    const id = Number(cloth_id)
    const recipe = recipe_of(id)
    if (!recipe) return { state: clothes_making.bad }
    if (cloth_of(player, id)) return { state: clothes_making.twice }
    if (!may_make(recipe, maker(player))) return { state: clothes_making.early }
    // Materials are summed first, so that one named twice in a recipe is asked for as a single
    // amount. The cloth is granted only after they are taken.
    if (!take(visit, sum(materials_of(recipe)))) return { state: clothes_making.short }
    grant(visit, id)
    return { state: clothes_making.done, cloth_id: id }
  },
}
