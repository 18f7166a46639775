/*
 * Runs a city game within an exploration event: a player puts up and raises buildings, plants
 * flowers, draws once a day for free and fights others for loot. Her buildings belong to the
 * player and outlast the event, while the score and the list of planted flowers belong to the run.
 * The handlers that cost something check first, then pay with `take`, and only then change the
 * record and reward her. As `take` tests and pays in one step, it has to stay the last check.
 */
import { prosperity_of } from '#core/battle/power/sources/cities'
import { generator } from '#core/chance'
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import {
  type Building,
  building,
  buildings_of,
  CITIES,
  CITY_GIFTS,
  CITY_LOOT,
  COUNTED,
  count_buildings,
  daily_of,
  FLOWER_CITY,
  FLOWER_PROSPERITY,
  flowering,
  is_open,
  options_of,
  raise_cost,
  raising,
} from '#team/state/cities/rules'
import { EXPLORER_COIN, OVER, RUNNING } from '#team/state/explorations/rules'
import { daily_present } from '#team/state/outcomes'
import { type Held, per_run, type Run } from '../calendar'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { energy_of } from '../energies'
import { add_score, exploration_run, explorations, running_exploration, tally_count, tally_of } from '../explorations'
import type { Shown } from '../faces'
import { city_records, finds } from '../finds'
import { add_gifts } from '../gifts'
import { give, spent, take } from '../give'
import { loot_log, loot_of, settle_loot, steals_today, told_of } from '../loot'
import { is_resident, player_of } from '../others'
import { packs_of_act } from '../packs'
import { profile } from '../profile'
import { rows } from '../rows'
import type { Player } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'

export const runs: Run[] = [
  { act_id: CITIES, name: '四季城', text: '房子盖好了，邻居自己会来', banner: 9, kind: acty_type.xianshi, days: 14 },
]

add_gifts(CITY_GIFTS)

/** Her cities make her heroes stronger, also when no event runs. */
export const shown: Shown = (player) => ({ city_data: finds(player).cities })

/** What a new building and a higher level bring, by points and coins. */
const BUILT = { points: 10, coins: 3 }
const RAISED = { points: 4, coins: 1 }
/** A flower that she has not planted before. */
const NEW_FLOWER = 15
/** What each day's draw gives, by how much of it. */
const DRAWN = 6

/**
 * Kept per run, so a flower planted in an earlier event counts as new again in the next one.
 */
const kept = per_run('cities', () => ({ flowers: [] as number[] }))
const today = daily('cities', () => ({ draws: 0 }))

explorations.set(CITIES, {
  best: 1200,
  // Tells how far a goal has come. Prosperity and buildings are read from the cities as they
  // stand, also those built in earlier runs; all other types come from the run's common tally.
  count(visit, run, type, level) {
    const { cities } = finds(visit.player)
    if (type === FLOWER_PROSPERITY) return prosperity_of(cities[FLOWER_CITY])
    if (type in COUNTED) return count_buildings(cities, level, COUNTED[type])
    return tally_count(visit, run, type)
  },
})

const city_run = (visit: Visit): Held | undefined => running_exploration(visit, CITIES)

/**
 * A hero id of 0 means that no hero is asked for.
 */
const has_hero = ({ player }: Visit, mid: number): boolean => !mid || !!hero_of(player, { mid })

/** A city that is open to her. */
function city_of(visit: Visit, run: Held, id: Num) {
  // Whether a city is open depends on her buildings so far and on what she has paid in this run.
  const map = rows('CITYMAP').find((row) => row.id === Number(id))
  return map && is_open(map, finds(visit.player).cities, tally_of(visit, run).paid) ? map : undefined
}

/**
 * Gives the stored building itself and no copy: raising and planting change it in place.
 */
function standing(visit: Visit, { map_id, build_id }: { map_id: Num; build_id: Num }): Building | undefined {
  return finds(visit.player).cities[Number(map_id)]?.[Number(build_id)]
}

/**
 * The result is spread into the reply, so its keys are those that the client gets.
 */
function reward(visit: Visit, run: Held, { points, coins }: typeof BUILT) {
  add_score(run, points)
  return { score: points, awards: give(visit, item(EXPLORER_COIN, coins), 'add') }
}

/** A resident builds more the higher her level is. */
function cities_of(player: Player) {
  if (!is_resident(player)) return city_records(player)
  // The user id is the seed, so a resident shows the same buildings at each look while her level
  // stays the same, and nothing has to be stored.
  const next = generator(player.user_id)
  const height = Math.ceil(profile(player).user_lv / 12)
  return rows('CITYMAP').map((map) => {
    const built = buildings_of(map).flatMap((id): [number, Building][] => {
      // At user level 60 the height is 5, and the draw gives -1 to 5. Only 1 to 5 make a building,
      // so about two in seven places stay empty.
      const level = Math.floor(next() * (height + 2)) - 1
      return level > 0 ? [[id, { level }]] : []
    })
    return { map_id: map.id, detail: JSON.stringify(Object.fromEntries(built)) }
  })
}

export const handlers: Handlers = {
  CS_ZC_MAIN(_, visit) {
    // Unlike the other actions, the page also opens for a run that is over; `activityStatus` tells
    // which it is.
    const run = exploration_run(visit, CITIES)
    if (!run) return { state: error_code.refused }
    // Spread last into the reply, so its fields win over others of the same name.
    const told = told_of(visit, run, CITIES)
    const energy = energy_of(visit, OZ_ITEM.shzl)
    const { paid, score } = tally_of(visit, run)
    const { own, lost } = steals_today(visit, CITIES)
    return {
      state: error_code.done,
      buy_num: 0,
      energy: energy.num,
      energy_update_time: energy.time,
      todayFreeDrawPrizeNum: today(visit).draws,
      total_score: score,
      totalPayMoney: paid,
      gift_buy: packs_of_act(visit, CITIES),
      activityStatus: run.running ? RUNNING : OVER,
      userMapData: city_records(visit.player),
      flower_arr: kept(run).flowers,
      userCityinfo: { steal_num: own, stolen_num: lost },
      ...told,
    }
  },

  CS_ZC_UNLOCK(ask, visit) {
    const run = city_run(visit)
    if (!run) return { state: building.over }
    const map = city_of(visit, run, ask.map_id)
    if (!map) return { state: building.no_map }
    const id = Number(ask.build_id)
    // Price and hero hang on the type of the building and not on its id, so the type is looked up
    // first.
    const type = rows('CITYBUILD').find((row) => row.id === id)?.type
    const option = options_of(map.id).find((row) => row.type === type)
    // The city must offer this type and also have this very building among its own.
    if (!option || !buildings_of(map).includes(id)) return { state: building.closed }
    if (standing(visit, ask)) return { state: building.twice }
    if (!has_hero(visit, option.hero_id)) return { state: building.locked }
    // The result is dropped: the call brings her energy up to date before the payment is tried.
    energy_of(visit, OZ_ITEM.shzl)
    if (!take(visit, item(OZ_ITEM.shzl, option.jl_cost))) return { state: building.tired }
    const { cities } = finds(visit.player)
    // Works for a city without buildings too, because spreading undefined adds nothing.
    cities[map.id] = { ...cities[map.id], [id]: { level: 1 } }
    return {
      state: building.done,
      build_id: id,
      curr_energy: energy_of(visit, OZ_ITEM.shzl).num,
      ...reward(visit, run, BUILT),
    }
  },

  CS_ZC_UP(ask, visit) {
    const run = city_run(visit)
    const own = standing(visit, ask)
    if (!run) return { state: raising.over }
    if (!own) return { state: raising.unbuilt }
    // The price goes by the level before the raise. No price means that the building is at its
    // top.
    const cost = raise_cost(Number(ask.build_id), own.level)
    if (!cost) return { state: raising.top }
    if (!take(visit, [cost])) return { state: raising.short }
    own.level += 1
    return {
      state: raising.done,
      build_id: Number(ask.build_id),
      to_level: own.level,
      need: spent([cost]),
      ...reward(visit, run, RAISED),
    }
  },

  /** The flower that stood there goes back into the bag. */
  CS_ZC_SET_FLOWER(ask, visit) {
    const run = city_run(visit)
    // Flowers grow in one city only. For any other city `own` stays undefined, and the reply is
    // the same as for a missing building.
    const own = Number(ask.map_id) === FLOWER_CITY ? standing(visit, ask) : undefined
    const flower = rows('CITYFLOWER').find(({ id }) => id === Number(ask.flower_id))
    if (!run) return { state: flowering.over }
    if (!own || !flower) return { state: flowering.unbuilt }
    // Tested before the payment, so planting the same flower again costs nothing.
    if (own.flower === flower.id) return { state: flowering.twice }
    if (!take(visit, item(flower.id))) return { state: flowering.no_flower }
    const { flowers } = kept(run)
    // Has to be asked before the flower joins the list, or no flower would ever bring points.
    const is_new = !flowers.includes(flower.id)
    // Read before the next line overwrites it; 0 means that no flower stood there and nothing goes
    // back.
    const add_equip = own.flower ?? 0
    own.flower = flower.id
    const things = bag(visit.player)
    if (add_equip) things[add_equip] = (things[add_equip] ?? 0) + 1
    if (is_new) {
      flowers.push(flower.id)
      add_score(run, NEW_FLOWER)
    }
    return {
      state: flowering.done,
      build_id: Number(ask.build_id),
      flower_id: flower.id,
      need: spent([item(flower.id)]),
      add_equip,
      ...(is_new && { point_add: NEW_FLOWER }),
    }
  },

  /** The first draw of a day is free. */
  CS_ZC_DAILY_LQ({ type }, visit) {
    const run = city_run(visit)
    if (!run) return { state: daily_present.over }
    // Only the id of the flower city's own draw leads there; any other type means city 1.
    const map = Number(type) === daily_of(FLOWER_CITY)?.id ? FLOWER_CITY : 1
    const option = daily_of(map)
    if (!option || !has_hero(visit, option.hero_id)) return { state: daily_present.no_hero }
    energy_of(visit, OZ_ITEM.shzl)
    // With no draws yet, `take` is not even called. From the second draw on the price is due.
    if (today(visit).draws && !take(visit, item(OZ_ITEM.shzl, option.jl_cost))) return { state: daily_present.tired }
    today(visit).draws++
    // The list of loot holds the things of both cities, one after the other: the first half for
    // city 1, the second for the flower city.
    const half = CITY_LOOT.length / 2
    const things = map === FLOWER_CITY ? CITY_LOOT.slice(half) : CITY_LOOT.slice(0, half)
    // The amounts fall with the place in the list: 6, 4, 2, and 1 for each further thing.
    const drawn = things.map((thing, place) => item(thing, Math.max(1, DRAWN - 2 * place)))
    give(visit, drawn)
    return { state: daily_present.done, curr_energy: energy_of(visit, OZ_ITEM.shzl).num }
  },

  CS_ZC_OTHER({ other_user_id }, visit) {
    const there = loot_of(visit, CITIES, other_user_id)
    return there
      ? { state: error_code.done, userMsg: there.userMsg, stolen_num: there.lost }
      : { state: error_code.refused }
  },

  CS_ZC_OTHER_MAP({ other_user_id }, visit) {
    // Without a run nobody is looked up, and the reply is the same refusal as for an unknown
    // player.
    const other = exploration_run(visit, CITIES) && player_of(visit.world, other_user_id)
    return other ? { state: error_code.done, userMapData: cities_of(other) } : { state: error_code.refused }
  },

  CS_ZC_FIGHT_JS({ to_id, item_id, sl }, visit) {
    const { end, awards } = settle_loot(visit, CITIES, to_id, item_id, sl === 'succ')
    // The steals are read after the fight is settled, so the number includes this one.
    return { state: end, sl, userCityinfo: { steal_num: steals_today(visit, CITIES).own }, awards }
  },

  CS_ZC_LOG: ({ page }, visit) => ({ state: error_code.done, ...loot_log(visit, CITIES, page) }),
}
