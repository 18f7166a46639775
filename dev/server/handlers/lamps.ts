/*
 * Lights, raises, resets and sorts the lamps in a hero's `rapt`, and sets a mark that depends on
 * the levels of all lamps together. Lighting and raising share `raise`, which takes the payment
 * and returns the new level, but leaves it to the caller to write it. After each change of levels
 * `recount` has to run, since the total in the side lines is stored and not derived on reading.
 */
import { reach } from '#core/growth/ladder'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { lamp_kind, lamp_ladder, lamps_open } from '#hero/state/awakening/lamp_rules'
import { lamp_growth, lamp_lighting } from '#hero/state/outcomes'
import type { SentHero } from '#hero/state/record'
import type { Handlers, Visit } from '../define'
import { give, stock, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { side_lines } from '../side_lines'
import type { Player } from '../World'
import { hero_of, heroes } from './heroes'

const ALL_LEVELS = 2

/** Counts the levels of all lamps of her heroes anew. */
function recount(player: Player): number {
  const lamps = heroes(player).flatMap(({ rapt }) => rapt)
  // Heroes with lamps of levels 3 and 1, and 2, give 6; without lamps the sum is 0.
  side_lines(player).rapt_total = lamps.reduce((sum, { level }) => sum + Number(level), 0)
  return side_lines(player).rapt_total
}

const lamp_of = (hero: SentHero | undefined, id: Num) => hero?.rapt.find(({ rapt_id }) => rapt_id === Number(id))

/**
 * `lamps_open` gets her level and a test that tells, for a line, whether she has at least one hero
 * of it.
 */
const is_open = (player: Player): boolean =>
  lamps_open(profile(player).user_lv, (line) =>
    rows('HEROHOUGONG').some(({ id, wenhua }) => wenhua === line && hero_of(player, { mid: id })),
  )

/** Pays the steps of a lamp up to a level. */
function raise(visit: Visit, id: Num, from: number, as_far_as_it_goes = false) {
  const kind = lamp_kind(Number(id))
  if (!kind) return undefined
  const ladder = lamp_ladder(kind)
  // Aims at one step at least. From level 4, a stock that reaches 7 gives 7; a stock that reaches
  // no further than 4 still gives 5, and then `take` refuses. Without the flag it is 5 in either
  // case.
  const level = Math.max(from + 1, as_far_as_it_goes ? reach(ladder, from, {}, stock(visit)).level : 0)
  // The answer has room for one kind of item, so a price of several kinds is refused below, and so
  // is an empty one.
  const [{ id: cost_item_id = 0, num: cost_item_num = 0 } = {}, ...others] = ladder.cost(from, level)
  if (others.length || !cost_item_num || !take(visit, ladder.cost(from, level))) return undefined
  return { kind, level, cost_item_id, cost_item_num }
}

export const handlers: Handlers = {
  CS_510_JIE: ({ mid, rapt_id }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero || !is_open(visit.player)) return { state: lamp_lighting.locked }
    if (lamp_of(hero, rapt_id)) return { state: lamp_lighting.twice }
    // Lighting is the step from 0 to 1, which is why the new lamp starts at level 1.
    const lit = raise(visit, rapt_id, 0)
    if (!lit) return { state: lamp_lighting.short }
    const { kind, cost_item_id, cost_item_num } = lit
    const { id, talent } = kind
    // Must come before the answer is built, because `recount` there has to find the new lamp.
    hero.rapt.push({ rapt_id: id, level: 1, talent })
    return {
      state: lamp_lighting.done,
      rapt_id: id,
      talent,
      cost_item_id,
      cost_item_num,
      rapt_total: recount(visit.player),
    }
  },

  CS_510_UP: ({ mid, rapt_id, type }, visit) => {
    const lamp = lamp_of(hero_of(visit.player, { mid }), rapt_id)
    if (!lamp) return { state: lamp_growth.unknown }
    const risen = raise(visit, rapt_id, Number(lamp.level), Number(type) === ALL_LEVELS)
    if (!risen) return { state: lamp_growth.short }
    const { level, cost_item_id, cost_item_num } = risen
    // Written before `recount` on the next line, or the total would still hold the old level.
    lamp.level = level
    const told = { rapt_id: lamp.rapt_id, level, type: Number(type), rapt_total: recount(visit.player) }
    return { state: lamp_growth.done, ...told, cost_item_id, cost_item_num }
  },

  CS_510_RESET: ({ mid, rapt_id }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const lamp = lamp_of(hero, rapt_id)
    const kind = lamp_kind(Number(rapt_id))
    if (!hero || !lamp || !kind) return { state: plain_outcome.refused }
    // She gets back the whole price from 0, lighting included: a lamp at level 3 returns the cost
    // of all three steps. The level is read here, before the lamp leaves the list.
    give(visit, lamp_ladder(kind).cost(0, Number(lamp.level)))
    hero.rapt = hero.rapt.filter((each) => each !== lamp)
    recount(visit.player)
    return { state: plain_outcome.done }
  },

  CS_510_SORT({ mid, rapt_sort }, { player }) {
    const hero = hero_of(player, { mid })
    const order = String(rapt_sort).split('|').map(Number)
    const sorted = order.flatMap((id) => lamp_of(hero, id) ?? [])
    // The new order must name each lamp exactly once. With lamps 5, 7 and 9, '5|7' is too short
    // and '5|7|7' has a repeat, so both are refused. Ids of lamps that she lacks were dropped
    // above and do no harm.
    if (!hero || new Set(sorted).size !== hero.rapt.length || sorted.length !== hero.rapt.length)
      return { state: plain_outcome.refused }
    hero.rapt = sorted
    return { state: plain_outcome.done }
  },

  CS_510_TY({ teyin_id }, { player }) {
    const mark = rows('HERORAPTTY').find(({ id }) => id === Number(teyin_id))
    // The total is counted anew for this test instead of relying on the stored one.
    if (!mark || recount(player) < mark.level) return { state: plain_outcome.refused }
    side_lines(player).teyin = mark.id
    return { state: plain_outcome.done }
  },
}
