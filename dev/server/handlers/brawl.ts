/** The brawl between servers: two heroes fight for each player, and keep their wounds from duel to duel. */

import { event_life } from '#core/battle/attr/points'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { ld_mid_arr } from '#core/names/lists'
import type { Requests, Told } from '#core/names/messages'
import type { SentDuellist, SentDuelRival } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import {
  BOON_RENEWAL,
  BRAWL_GIFTS,
  BRAWL_ITEMS,
  BRAWL_RIVALS,
  BRAWLS,
  boon_renewal,
  brawl_aid,
  brawl_task,
  item_use,
  SEATS,
  summons,
} from '#pvp/state/brawl_rules'
import { brawl_claim, trial_duel, trial_entry } from '#pvp/state/outcomes'
import { type Condition, restored, restores } from '#stage/state/tower_rules'
import { act_run, type Held, once_begun, per_run, type Run, takes_results } from '../calendar'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { claim_task, own_counters, told_tasks } from '../event_tasks'
import { power } from '../faces'
import { add_gifts } from '../gifts'
import { give, lacking, owned, take } from '../give'
import { json_entries } from '../json_entries'
import { is_resident, player_of } from '../others'
import { profile } from '../profile'
import { draw_rivals, rivals_of, stars_of } from '../rivals'
import { rows } from '../rows'
import { mail_season_prize, season_scores, season_zone } from '../season_boards'
import type { Player } from '../World'
import { fighter_of, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'
import { hero_of } from './heroes'

/** Points and coins of a win that counts once. Coins come from the first opponents of a day alone: the others come without end. */
const POINTS = 20
/**
 * A win brings this many times the rival's bx_level, as POINTS does. Against a rival of bx_level 3
 * that is 15 coins and 60 points.
 */
const COINS = 5
const MOST_STARS = 7

/**
 * One run for each act in BRAWLS. Spreading false adds nothing, so `usual` is set for place 0
 * alone.
 */
export const runs: Run[] = BRAWLS.map((act_id, place) => ({
  act_id,
  name: '跨服乱斗',
  level: 45,
  days: 7,
  results: 2,
  // The first edition is open to everybody, the others to whoever asks for them.
  ...(!place && { usual: 'open' }),
  settle: mail_season_prize,
}))

for (const gifts of BRAWL_GIFTS) add_gifts(gifts)

type Pair = [number, number]

/**
 * State that lasts for the whole run. anger and wounds outlive the day, while rivals and how they
 * were left live in `today`. anger is ordered by seat from 0, and items has one use for each slot
 * of BRAWL_ITEMS.
 */
export const kept = per_run('brawl', () => ({
  points: 0,
  fought: 0,
  won: 0,
  in_guild: 0,
  anger: [0, 0] as Pair,
  /** Supplies that have strengthened both. */
  fed: {} as Record<string, number>,
  puppet: 0,
  items: BRAWL_ITEMS.map(() => item_use.never),
  wounds: unhurt(),
}))
/** On a new day hers are unhurt, and others wait for them. */
const today = daily('brawl_day', () => ({
  rested: 0,
  lists: 0,
  list: undefined as number[] | undefined,
  /** How opponents were left. */
  met: {} as Record<number, { left: Pair; anger: Pair }>,
}))

for (const act of BRAWLS) {
  own_counters.set(act, {
    [brawl_task.fought]: (_, run) => kept(run).fought,
    [brawl_task.won]: (_, run) => kept(run).won,
    [brawl_task.in_guild]: (_, run) => kept(run).in_guild,
  })
  infirmaries.set(act, (visit) => infirmary(visit, act))
}

/**
 * Requests can carry any act, as number or text, so an act outside BRAWLS is turned away here
 * before its run is looked up.
 */
const brawl = (visit: Visit, act: Num): Held | undefined =>
  BRAWLS.includes(Number(act)) ? act_run(visit, act) : undefined

/**
 * Feeding, summoning and setting items go through this, so they stop as soon as the run is no
 * longer running.
 */
function held(visit: Visit, act: Num): Held | undefined {
  const run = brawl(visit, act)
  return run?.running ? run : undefined
}

/**
 * Seats count from 1 and the act's hero list from 0. A resident counts as having both heroes
 * without a look at her own.
 */
const owns = (player: Player, act: number, seat: number): boolean =>
  is_resident(player) || !!hero_of(player, { mid: ld_mid_arr[act]?.[seat - 1] ?? 0 })

/**
 * Gives the wounds in their current state, and undefined once results are no longer taken. Its
 * first call on a day also heals, so wounds should be read through here and not straight from
 * kept.
 */
function infirmary(visit: Visit, act: number): Infirmary | undefined {
  const run = brawl(visit, act)
  if (!takes_results(visit, run)) return undefined
  const { wounds } = kept(run)
  const day = today(visit)
  // rested begins each day at 0, so it differs from run.start once, the hp is emptied, and later
  // calls that day leave new wounds alone. wounds is the object in kept, so emptying it here
  // changes the stored state.
  if (day.rested !== run.start) {
    day.rested = run.start
    wounds.hp = {}
  }
  const life = event_life(act, power(visit.player))
  // Both seats share one maximum, which follows her current power. A seat whose hero she lacks has
  // no maximum.
  const max = (id: number) => (SEATS.includes(id) && owns(visit.player, act, id) ? life : undefined)
  return { wounds, max, points: 0, highest: () => 0, revives_only: true }
}

const left_of = (visit: Visit, id: number): Pair => today(visit).met[id]?.left ?? [100, 100]

/**
 * The list is drawn once and then kept, so the same rivals answer until it is cleared. The seed
 * changes with player, day, act and number of lists: user_id 12 on day 3, with 1 list done and
 * act_id 700, gives 12 + 300 + 7919 + 700 = 8931. What the callback answers is the sum of both
 * percentages, 200 for a rival not yet fought.
 */
function met(visit: Visit, { act_id }: Held) {
  const day = today(visit)
  const seed = visit.player.user_id + 100 * day_of(visit) + 7919 * day.lists + act_id
  day.list ??= draw_rivals(visit, BRAWL_RIVALS.battles, seed)
  return rivals_of(visit.world, day.list, BRAWL_RIVALS, (id) => left_of(visit, id)[0] + left_of(visit, id)[1])
}

const rivals = (visit: Visit, run: Held): SentDuelRival[] =>
  met(visit, run).flatMap(({ to_id, ...rival }) => {
    const other = player_of(visit.world, to_id)
    // A rival whose player can't be found drops out of the answer, because flatMap flattens the
    // empty list away.
    if (!other) return []
    const query = (ld_mid_arr[run.act_id] ?? []).map((did) => ({
      hero_info: { did, keepsake_star: Math.min(MOST_STARS, stars_of(other, did)) },
    }))
    // state must come after the spread: the rival's own state is a single number for both heroes,
    // and the answer needs the two percentages joined by "|".
    return {
      ...rival,
      state: left_of(visit, to_id).join('|'),
      anger: (today(visit).met[to_id]?.anger ?? [0, 0]).join('|'),
      combatData: { query },
    }
  })

/** What her heroes have left, in percent; -1 for who is not hers. */
function shares(visit: Visit, { act_id }: Held): number[] {
  const place = infirmary(visit, act_id)
  return SEATS.map((seat) => {
    const fighter = place && fighter_of(place, seat)
    return fighter ? (100 * fighter.hp) / fighter.max : -1
  })
}

function told(visit: Visit, run: Held): SentDuellist {
  const { points, anger, puppet, items, wounds } = kept(run)
  return {
    zhanli: power(visit.player),
    hp: shares(visit, run).join('|'),
    anger: anger.join('|'),
    revive_num: revived_today(visit, wounds),
    num: points,
    yukui_id: puppet,
    ...Object.fromEntries(BRAWL_ITEMS.map(({ field }, slot) => [field, items[slot]])),
  }
}

/** What she brings is used up; what she always brings stays, as long as she has more of it. */
function use_items(visit: Visit, run: Held): void {
  // Runs once after every accepted duel, won or lost. The puppet was paid for when summoned, so it
  // is only cleared.
  const own = kept(run)
  own.puppet = 0
  own.items = own.items.map((use, slot) => {
    const thing = item(BRAWL_ITEMS[slot]?.item ?? 0)
    // take comes second so that nothing is spent for a slot set to never. With two things and the
    // use "always", one is taken, one is left and the use stays; with a single thing the use falls
    // back to never.
    if (use === item_use.never || !take(visit, thing)) return item_use.never
    return use === item_use.always && !lacking(visit, thing) ? use : item_use.never
  })
}

/** Two values joined by "|", none of them above those that there can be. */
function pair(text: Num, [most, other_most]: readonly number[]): Pair {
  // Missing or unreadable values count as 0. With limits 80 and 100, "120|-5" becomes [80, 0]. A
  // limit of -1, which shares gives for a hero who is not hers, comes out as -1 again.
  const [first, second] = String(text).split('|')
  const within = (value: unknown, limit = 0): number => Math.min(limit, Math.max(0, Number(value) || 0))
  return [within(first, most), within(second, other_most)]
}

const MOST_ENERGY = [1000, 1000]

/** Its share of the requests that it has in common with the trial of the duel season. */
export const brawl_duels = {
  CS_DX_MAIN({ act_id }: Requests['CS_DX_MAIN'], visit: Visit): Told<'SC_DX_MAIN'> {
    // A listed run answers from its start on. Tasks and the zone are told even after the fighting,
    // but personData and pvp_inf only while it is running.
    const run = act_run(visit, act_id)
    if (!run || visit.now < run.start) return { state: trial_entry.closed, act_id: Number(act_id) }
    const { task_info, task_award_data } = told_tasks(visit, run)
    const { union_id } = profile(visit.player)
    return {
      state: trial_entry.open,
      act_id: run.act_id,
      war_list: season_zone(visit, run),
      task_note_data: task_info,
      task_award_data,
      selfGhData: union_id ? { gh_id: union_id } : {},
      change_num: kept(run).won,
      item_num: owned(visit, { type: itemtype.ITEM, id: OZ_ITEM.xxt }),
      all_item: Object.entries(kept(run).fed).map(([id, num]) => ({ item_id: Number(id), num })),
      ...(run.running && { personData: told(visit, run), pvp_inf: rivals(visit, run) }),
    }
  },

  // Settles a duel from the values that the request reports. Each is held under what was left
  // before, so no hero leaves a duel healthier than she entered it. The refusals come before any
  // state changes.
  CS_DX_JS({ act_id, pvp_id, self_hp, other_hp, anger, toAnger }: Requests['CS_DX_JS'], visit: Visit) {
    const run = brawl(visit, act_id)
    const place = run && infirmary(visit, run.act_id)
    // An act that is no brawl is closed; a brawl that takes no more results is over.
    if (!run || !place) return { state: run ? trial_duel.over : trial_duel.closed }
    // pvp_id names the rival's entry in the current list, while to_id names the player and is the
    // key in day.met.
    const rival = met(visit, run).find(({ id }) => id === Number(pvp_id))
    if (!rival) return { state: trial_duel.faulty }
    if (rival.state <= 0) return { state: trial_duel.beaten }
    if (!SEATS.some((seat) => fighter_of(place, seat)?.hp)) return { state: trial_duel.fallen }
    const own = kept(run)
    const day = today(visit)
    // Has to be read before the loop below overwrites the wounds, since those are the upper
    // limits.
    const after = pair(self_hp, shares(visit, run))
    for (const [at, seat] of SEATS.entries()) {
      const fighter = fighter_of(place, seat)
      // Percent become points again: 40 percent of a maximum of 5000 is stored as 2000. Seats
      // without a standing hero are skipped, which also keeps the -1 of a missing hero out of the
      // wounds.
      if (fighter?.hp) own.wounds.hp[seat] = Math.round((fighter.max * (after[at] ?? 0)) / 100)
    }
    own.anger = pair(anger, MOST_ENERGY)
    // Limited by what earlier duels left of this rival, so damage adds up over several attempts.
    // The limit has to be read before day.met is overwritten.
    const left = pair(other_hp, left_of(visit, rival.to_id))
    day.met[rival.to_id] = { left, anger: pair(toAnger, MOST_ENERGY) }
    use_items(visit, run)
    own.fought++
    if (profile(visit.player).union_id) own.in_guild++
    const won = !left[0] && !left[1]
    // Decided before the list can be replaced below, so the win that finishes the first list of
    // the day still brings coins.
    const brings_coins = won && !day.lists
    if (won) {
      own.won++
      // A rival of bx_level 3 adds 60. The season board gets the new total, not the gain.
      own.points += POINTS * rival.bx_level
      season_scores(run).user_rank = own.points
      // Once nobody stands any more, others come.
      if (met(visit, run).every(({ state }) => state <= 0))
        Object.assign(day, { lists: day.lists + 1, list: undefined, met: {} })
    }
    // rival and left are local values, because by now day.met may have been emptied and the list
    // dropped.
    return {
      state: trial_duel.done,
      act_id: run.act_id,
      pvp_id: rival.id,
      self_hp: shares(visit, run).join('|'),
      other_hp: left.join('|'),
      toAnger: pair(toAnger, MOST_ENERGY).join('|'),
      update: { num: own.points, anger: own.anger.join('|') },
      awards: brings_coins ? give(visit, item(OZ_ITEM.brawl_coin, COINS * rival.bx_level), 'add') : [],
    }
  },

  /** What both of her heroes have now. */
  revived(visit: Visit, act_id: Num): string {
    const run = held(visit, act_id)
    return run ? shares(visit, run).join('|') : ''
  },
}

export const handlers: Handlers = {
  CS_KFLD_AWARD({ act_id, type, task_id }, visit) {
    const run = once_begun(visit, act_run(visit, act_id))
    if (!run) return { state: brawl_claim.closed }
    // type may name several kinds joined by "|": "1|2" becomes [1, 2].
    const { outcome, ids } = claim_task(visit, run, task_id, String(type).split('|').map(Number))
    return { state: brawl_claim[outcome], act_id: run.act_id, lq_id: ids }
  },

  CS_KFLD_BJI({ act_id, seat, supply_id }, visit) {
    const run = held(visit, act_id)
    const place = run && infirmary(visit, run.act_id)
    if (!run || !place) return { state: brawl_aid.closed }
    const id = Number(seat)
    const fighter = fighter_of(place, id)
    // Unknown supplies and numbers that are not whole and positive drop out here. The length check
    // below then refuses the whole request: one bad entry among three leaves 2 < 3, and nothing is
    // taken.
    const given = json_entries(supply_id).flatMap(([supply, num]) => {
      const row = rows('KFLDEQUIP').find(({ equip }) => equip === Number(supply))
      return row && Number.isSafeInteger(num) && Number(num) > 0 ? [{ row, num: Number(num) }] : []
    })
    // Who has fallen is revived, not fed.
    if (!fighter?.hp || !given.length || given.length < json_entries(supply_id).length) return { state: brawl_aid.bad }
    const things = given.map(({ row, num }) => item(row.equip, num))
    if (!take(visit, things)) return { state: brawl_aid.too_few }
    const own = kept(run)
    // Wounds are keyed by seat, from 1; anger is a list, from 0.
    const at = id - 1
    let condition: Condition = { hp_prc: (100 * fighter.hp) / fighter.max, mp: own.anger[at] ?? 0 }
    // Restoring supplies change this hero's condition one after the other. The rest only add to
    // fed, which counts for both heroes.
    for (const { row, num } of given) {
      if (restores(row)) condition = restored(condition, row, num)
      else own.fed[row.equip] = (own.fed[row.equip] ?? 0) + num
    }
    place.wounds.hp[id] = Math.round((fighter.max * condition.hp_prc) / 100)
    own.anger[at] = condition.mp
    return {
      state: brawl_aid.done,
      personData: told(visit, run),
      item_s: Object.fromEntries(
        given.map(({ row }) => [row.equip, owned(visit, { type: itemtype.ITEM, id: row.equip })]),
      ),
      supply_id: Object.fromEntries(given.map(({ row, num }) => [row.equip, num])),
    }
  },

  CS_KFLD_YKZS({ act_id, yukui_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: summons.closed }
    const puppet = rows('KFLDPUPPET').find(({ id }) => id === Number(yukui_id))
    const own = kept(run)
    if (!puppet) return { state: summons.bad }
    // Asked before take, so a second summons costs nothing. use_items clears the puppet after the
    // next duel, and then another can come.
    if (own.puppet) return { state: summons.twice }
    if (!take(visit, puppet.cost)) return { state: summons.too_few }
    own.puppet = puppet.id
    return { state: summons.done, yukui_id: puppet.id }
  },

  CS_KFLD_MYTP({ act_id, type, diff, tp_set = item_use.never }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: brawl_aid.closed }
    const slot = Number(diff) - 1
    const thing = BRAWL_ITEMS[slot]?.item
    const use = Number(tp_set)
    if (!thing || item_use[use] === undefined) return { state: brawl_aid.bad }
    const told = { state: brawl_aid.set, type: Number(type), diff: Number(diff) }
    // Type 1 sets how a slot is used; any other type spends one thing at once and tells how many
    // remain.
    if (told.type !== 1) {
      if (!take(visit, item(thing))) return { state: brawl_aid.too_few }
      return { ...told, sur_num: { [thing]: owned(visit, { type: itemtype.ITEM, id: thing }) } }
    }
    // Setting a use only asks whether she has the thing. It is taken in use_items, after a duel.
    if (use && lacking(visit, item(thing))) return { state: brawl_aid.too_few }
    kept(run).items[slot] = use
    return { ...told, tp_set: use }
  },

  CS_KFLD_ZYFRESH({ act_id }, visit) {
    if (!held(visit, act_id)) return { state: boon_renewal.closed }
    return { state: take(visit, item(BOON_RENEWAL)) ? boon_renewal.done : boon_renewal.too_few }
  },
}
