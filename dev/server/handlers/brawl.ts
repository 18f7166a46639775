/** The brawl between servers: two heroes fight for each player, and keep their wounds from duel to duel. */

import { ld_mid_arr } from '#core/names/lists'
import type { Brawl, BrawlRival } from '#core/names/messages/arena'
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
  brawl_duel,
  brawl_entry,
  brawl_task,
  brawler_life,
  item_use,
  SEATS,
  summons,
} from '#pvp/state/brawl_rules'
import { brawl_claim } from '#pvp/state/outcomes'
import { type Condition, restored, restores } from '#stage/state/tower_rules'
import { type BrawlFight, fight } from '../brawl_fights'
import { act_run, type Held, per_run, type Run } from '../calendar'
import { daily, day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { claim_task, own_counters, told_tasks } from '../event_tasks'
import { power } from '../faces'
import { add_gifts } from '../gifts'
import { give, item, lacking, take, thing_text } from '../give'
import { json_entries } from '../json_entries'
import { keepsakes } from '../keepsakes'
import type { Login } from '../logins'
import { is_resident, player_of } from '../others'
import { profile } from '../profile'
import { draw_rivals, rivals_of, stars_of } from '../rivals'
import { rows } from '../rows'
import { mail_season_prize, season_lists, season_scores, season_zone } from '../season_boards'
import type { Player } from '../World'
import { fighter_of, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'
import { hero_of } from './heroes'
import { send_mail } from './mail'

/** Points and coins of a win that counts once. */
const POINTS = 20
const COINS = 5
const MOST_STARS = 7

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

export const kept = per_run('brawl', () => ({
  points: 0,
  fought: 0,
  won: 0,
  in_guild: 0,
  anger: [0, 0] as Pair,
  fed: {} as Record<number, Record<string, number>>,
  puppet: 0,
  items: BRAWL_ITEMS.map(() => item_use.never),
  wounds: unhurt(),
  fight: undefined as BrawlFight | undefined,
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

function held(visit: Visit, act: Num): Held | undefined {
  const run = BRAWLS.includes(Number(act)) ? act_run(visit, act) : undefined
  return run?.running ? run : undefined
}

const owns = (player: Player, act: number, seat: number): boolean =>
  is_resident(player) || !!hero_of(player, { mid: ld_mid_arr[act]?.[seat - 1] ?? 0 })

function infirmary(visit: Visit, act: number): Infirmary | undefined {
  const run = held(visit, act)
  if (!run) return undefined
  const { wounds } = kept(run)
  const day = today(visit)
  if (day.rested !== run.start) {
    day.rested = run.start
    wounds.hp = {}
  }
  const life = brawler_life(act, power(visit.player))
  const max = (id: number) => (SEATS.includes(id) && owns(visit.player, act, id) ? life : undefined)
  return { wounds, max, points: 0, highest: () => 0, revives_only: true }
}

function rivals(visit: Visit, { act_id }: Held): BrawlRival[] {
  const day = today(visit)
  const seed = visit.player.user_id + 100 * day_of(visit) + 7919 * day.lists + act_id
  day.list ??= draw_rivals(visit, BRAWL_RIVALS.battles, seed)
  const keepsakes = rows('KEEPSAKE').filter(({ hero }) => ld_mid_arr[act_id]?.includes(hero))
  const left_of = (id: number): Pair => day.met[id]?.left ?? [100, 100]
  return rivals_of(visit.world, day.list, BRAWL_RIVALS, (id) => left_of(id)[0] + left_of(id)[1]).flatMap((rival) => {
    const other = player_of(visit.world, rival.to_id)
    if (!other) return []
    const stars = keepsakes.map(({ id, hero }) => [id, Math.min(MOST_STARS, stars_of(other, hero))])
    return {
      ...rival,
      left: left_of(rival.to_id),
      anger: day.met[rival.to_id]?.anger ?? [0, 0],
      keepsakes: Object.fromEntries(stars),
    }
  })
}

function told(visit: Visit, run: Held): Brawl {
  const { points, anger, fed, puppet, items, won, wounds } = kept(run)
  const place = infirmary(visit, run.act_id)
  const fighters = SEATS.flatMap((seat) => {
    const fighter = place && fighter_of(place, seat)
    return fighter ? [[seat, fighter]] : []
  })
  const { task_info, task_award_data } = told_tasks(visit, run)
  return {
    power: power(visit.player),
    fighters: Object.fromEntries(fighters),
    anger: Object.fromEntries(SEATS.map((seat, at) => [seat, anger[at] ?? 0])),
    fed,
    revive: revived_today(visit, wounds),
    num: points,
    won,
    puppet,
    items,
    rivals: rivals(visit, run),
    tasks: Object.fromEntries(task_info.map(({ type, num }) => [type, num])),
    claimed: task_award_data,
  }
}

/** What she brings is used up; what she always brings stays, as long as she has more of it. */
function use_items(visit: Visit, run: Held): void {
  const own = kept(run)
  own.puppet = 0
  own.items = own.items.map((use, slot) => {
    const thing = item(BRAWL_ITEMS[slot]?.item ?? 0)
    if (use === item_use.never || !take(visit, thing)) return item_use.never
    return use === item_use.always && !lacking(visit, thing) ? use : item_use.never
  })
}

/** Stars of the keepsakes of her two heroes, by their ids. */
function own_keepsakes(player: Player, act: number): Record<number, number> {
  const own = keepsakes(player).flatMap(({ keepsake_id, hero_id, star }) =>
    ld_mid_arr[act]?.includes(hero_id) ? [[keepsake_id, star]] : [],
  )
  return Object.fromEntries(own)
}

/** What both sides begin with. */
function begin(visit: Visit, run: Held, place: Infirmary, rival: BrawlRival): BrawlFight {
  const { anger, fed, puppet, items, won } = kept(run)
  const shares = SEATS.map((seat) => {
    const fighter = fighter_of(place, seat)
    return fighter ? (100 * fighter.hp) / fighter.max : 0
  })
  const duel = {
    act_id: run.act_id,
    time: visit.now,
    challenge_num: won,
    my_zd_info: {
      zhanli: power(visit.player),
      state: shares.join('|'),
      anger: anger.join('|'),
      fed: structuredClone(fed),
      yukui_id: puppet,
      keepsake_info: own_keepsakes(visit.player, run.act_id),
      ...Object.fromEntries(BRAWL_ITEMS.map(({ field }, slot) => [field, items[slot] ? 1 : 0])),
    },
    zhanli: rival.zhanli,
    state: rival.left.join('|'),
    anger: rival.anger.join('|'),
    keepsake_info: rival.keepsakes,
  }
  return { to_id: rival.to_id, multiplier: rival.bx_level, duel, paid: { renew: 0, tpuse: 0 } }
}

/** The duel that she has begun is over. */
function settle(visit: Visit, run: Held, begun: BrawlFight, inputs?: string) {
  const own = kept(run)
  const place = infirmary(visit, run.act_id)
  const { self, other: left, anger, to_anger } = fight(begun, inputs)
  const day = today(visit)
  own.fight = undefined
  for (const [at, seat] of SEATS.entries()) {
    const fighter = place && fighter_of(place, seat)
    if (fighter?.hp) own.wounds.hp[seat] = Math.round((fighter.max * (self[at] ?? 0)) / 100)
  }
  own.anger = anger
  day.met[begun.to_id] = { left, anger: to_anger }
  own.fought++
  if (profile(visit.player).union_id) own.in_guild++
  deed(visit, 'jjc')
  if (left[0] || left[1]) return { left, prize: [] }
  deed(visit, 'jjc_win')
  own.won++
  own.points += POINTS * begun.multiplier
  season_scores(run).user_rank = own.points
  // Once nobody stands any more, others come.
  if (rivals(visit, run).every(({ state }) => state <= 0))
    Object.assign(day, { lists: day.lists + 1, list: undefined, met: {} })
  return { left, prize: item(OZ_ITEM.brawl_coin, COINS * begun.multiplier) }
}

/** Whoever leaves a duel has her heroes fight on without her. */
function end_without_her(visit: Visit, run: Held): void {
  const { fight: begun } = kept(run)
  if (!begun) return
  const { prize } = settle(visit, run, begun)
  if (!prize.length) return
  const text = '您离开后，两位英雄打完了这一场，而且赢了。这是您的那份。'
  send_mail(visit.player, { title: run.name, text, award: prize.map(thing_text).join('|') })
}

export const login: Login = (visit) => {
  for (const act of BRAWLS) {
    const run = held(visit, act)
    if (run) end_without_her(visit, run)
  }
  return {}
}

const CLAIMS = {
  done: brawl_claim.done,
  early: brawl_claim.early,
  twice: brawl_claim.twice,
  bad: brawl_claim.bad,
}

export const handlers: Handlers = {
  CS_KFLD_MAIN({ act_id }, visit) {
    const act = Number(act_id ?? BRAWLS.find((each) => held(visit, each)))
    const run = BRAWLS.includes(act) ? act_run(visit, act) : undefined
    if (!run || visit.now < run.start) return { state: brawl_entry.closed }
    return {
      state: brawl_entry.open,
      ...(run.running && { brawl: told(visit, run) }),
      ranks: season_lists(visit, run.act_id),
      servers: season_zone(visit, run),
    }
  },

  CS_KFLD_KS({ act_id, to_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: brawl_duel.closed }
    end_without_her(visit, run)
    const place = infirmary(visit, run.act_id)
    const rival = rivals(visit, run).find((each) => each.to_id === Number(to_id))
    if (!place || !rival) return { state: brawl_duel.bad }
    if (rival.state <= 0) return { state: brawl_duel.beaten }
    if (!SEATS.some((seat) => fighter_of(place, seat)?.hp)) return { state: brawl_duel.fallen }
    const begun = begin(visit, run, place, rival)
    kept(run).fight = begun
    use_items(visit, run)
    return { state: brawl_duel.done, brawl: told(visit, run), duel: begun.duel }
  },

  CS_KFLD_JS({ act_id, to_id, inputs }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: brawl_duel.closed }
    const { fight: begun } = kept(run)
    if (begun?.to_id !== Number(to_id)) return { state: brawl_duel.bad }
    const { left, prize } = settle(visit, run, begun, inputs)
    return { state: brawl_duel.done, brawl: told(visit, run), awards: give(visit, prize, 'add'), left }
  },

  CS_KFLD_AWARD({ act_id, task_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: brawl_claim.closed }
    const { outcome, ids } = claim_task(visit, run, task_id)
    return { state: CLAIMS[outcome], act_id: run.act_id, lq_id: ids }
  },

  CS_KFLD_BJI({ act_id, seat, supply_id }, visit) {
    const run = held(visit, act_id)
    const place = run && infirmary(visit, run.act_id)
    if (!run || !place) return { state: brawl_aid.closed }
    const id = Number(seat)
    const fighter = fighter_of(place, id)
    const given = json_entries(supply_id).flatMap(([supply, num]) => {
      const row = rows('KFLDEQUIP').find(({ equip }) => equip === Number(supply))
      return row && Number.isSafeInteger(num) && Number(num) > 0 ? [{ row, num: Number(num) }] : []
    })
    // Who has fallen is revived, not fed.
    if (!fighter?.hp || !given.length || given.length < json_entries(supply_id).length) return { state: brawl_aid.bad }
    const things = given.flatMap(({ row, num }) => item(row.equip, num))
    if (!take(visit, things)) return { state: brawl_aid.too_few }
    const own = kept(run)
    const at = id - 1
    let condition: Condition = { hp_prc: (100 * fighter.hp) / fighter.max, mp: own.anger[at] ?? 0 }
    for (const { row, num } of given) {
      if (restores(row)) condition = restored(condition, row, num)
      else {
        const fed = own.fed[id] ?? {}
        own.fed[id] = { ...fed, [row.equip]: (fed[row.equip] ?? 0) + num }
      }
    }
    place.wounds.hp[id] = Math.round((fighter.max * condition.hp_prc) / 100)
    own.anger[at] = condition.mp
    return { state: brawl_aid.done, brawl: told(visit, run) }
  },

  CS_KFLD_YKZS({ act_id, yukui_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: summons.closed }
    const puppet = rows('KFLDPUPPET').find(({ id }) => id === Number(yukui_id))
    const own = kept(run)
    if (!puppet) return { state: summons.bad }
    if (own.puppet) return { state: summons.twice }
    if (!take(visit, puppet.cost)) return { state: summons.too_few }
    own.puppet = puppet.id
    return { state: summons.done, brawl: told(visit, run) }
  },

  CS_KFLD_MYTP({ act_id, slot, use }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: brawl_aid.closed }
    const thing = BRAWL_ITEMS[Number(slot)]?.item
    if (!thing) return { state: brawl_aid.bad }
    const { fight: begun } = kept(run)
    if (use === undefined) {
      if (!begun) return { state: brawl_aid.bad }
      if (!take(visit, item(thing))) return { state: brawl_aid.too_few }
      begun.paid.tpuse++
      return { state: brawl_aid.done, brawl: told(visit, run) }
    }
    if (item_use[Number(use)] === undefined) return { state: brawl_aid.bad }
    if (Number(use) && lacking(visit, item(thing))) return { state: brawl_aid.too_few }
    kept(run).items[Number(slot)] = Number(use)
    return { state: brawl_aid.set, brawl: told(visit, run) }
  },

  CS_KFLD_ZYFRESH({ act_id }, visit) {
    const run = held(visit, act_id)
    const begun = run && kept(run).fight
    if (!begun) return { state: boon_renewal.closed }
    if (!take(visit, item(BOON_RENEWAL))) return { state: boon_renewal.too_few }
    begun.paid.renew++
    return { state: boon_renewal.done }
  },
}
