/*
 * Holds the cities that the player builds and those that she visits, and turns the server's
 * answers into state, dots and messages. SC_ZC_MAIN replaces the whole state; building, raising
 * and planting then alter one building through #change, which checks the dots again and tells the
 * scene. The buildings themselves lie in HeroProxy.city_data, while scores, tallies and the
 * visited host lie in Acty533Proxy, filed under CITIES where they belong to one event. Answers
 * about a building rely on the request for its map_id, because she may have moved on in the
 * meantime.
 */
import { prosperity_add, prosperity_of } from '#core/battle/power/sources/cities'
import { retrv } from '#core/facade/proxies'
import { lacking } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import type { Question, Replies } from '#core/names/messages'
import type { Award, Num } from '#core/names/messages/fields'
import type { CityRecord } from '#core/names/messages/team'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { await_energy, regained } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import type { Visited } from '../explorations/Explorations'
import { refuse } from '../explorations/refusals'
import { RUNNING } from '../explorations/rules'
import { daily_present } from '../outcomes'
import { daily_dot, map_dot } from './dots'
import {
  type Building,
  building,
  CITIES,
  type Cities as CityMaps,
  COUNTED,
  count_buildings,
  FLOWER_CITY,
  FLOWER_PROSPERITY,
  flowering,
  is_open,
  raising,
} from './rules'

/**
 * Looked up at the moment of use, so that loading this module asks for no proxy.
 */
const explorations = () => retrv('Acty533Proxy')

/** What has changed in a city, for the scene that shows it. */
export interface CityChange {
  type: 'unlock' | 'up' | 'flower_show'
  map_id: number
  build_id: number
  /**
   * What the change has added, not the new total.
   */
  prosperity: number
}

/**
 * The check for the dot and see_map must use the same key, or a map would stay marked after she
 * has looked. Map 3 gives ACTY540_3.
 */
export const seen_mark = (map: number): string => `ACTY540_${map}`

/** Each city comes with the JSON text of its buildings. */
export function read_cities(records: readonly CityRecord[] | undefined): Record<string, Record<string, Building>> {
  const cities = keyed<Record<string, Building>>()
  for (const { map_id, detail } of records ?? []) {
    // The detail may also arrive as an object. An empty text is read as '{}', because JSON.parse
    // throws on an empty string.
    const sent = keyed<Partial<Building>>(typeof detail === 'string' ? JSON.parse(detail || '{}') : detail)
    // Numbers may come as text. A level "3" with flower "0" becomes { level: 3 }: spreading 0 adds
    // no key, so a building without a flower has no flower field at all.
    const buildings = Object.entries(sent).map(([id, { level, flower }]) => [
      id,
      { level: Number(level) || 0, ...(Number(flower) && { flower: Number(flower) }) },
    ])
    cities[map_id] = keyed(Object.fromEntries(buildings))
  }
  return cities
}

/** The cities that she builds. They stay hers when the event is over. */
export class Cities {
  shzl_num = 0
  /**
   * Belongs to shzl_num: regained works out the next count from both, so they have to be renewed
   * together.
   */
  city_energy_time = 0
  /** Flowers that she has planted at least once. */
  flower_arr: number[] = []
  /** Today's draw is still free. */
  daily_has_free = false
  /** The cities that she visits. */
  cur_other_map_info: CityMaps = keyed()

  /**
   * Read afresh at each use, because #told and #change put a new object into HeroProxy instead of
   * altering the old one.
   */
  get userMapData(): CityMaps {
    return retrv('HeroProxy').city_data
  }

  /** How many buildings a kind of achievement counts; nothing for other kinds. */
  city_count(type: number, level: number): number | undefined {
    if (type === FLOWER_PROSPERITY) return this.cal_city_prosperity(FLOWER_CITY)
    // Asks whether the key exists, not whether it has a value: type 67 is listed with undefined,
    // which means buildings of all kinds.
    return type in COUNTED ? count_buildings(this.userMapData, level, COUNTED[type]) : undefined
  }

  cal_city_prosperity(map: number): number {
    return prosperity_of(this.userMapData[map])
  }

  readonly cal_prosperity_add = prosperity_add

  readonly on_zc_main_cb = answer<'SC_ZC_MAIN'>({
    [error_code.done]: (reply) => this.#told(reply),
    other: refuse(),
  })

  #told(reply: Replies['SC_ZC_MAIN']): void {
    const { userMapData, userCityinfo, energy } = reply
    // An answer without energy is dropped before anything is written. An energy of 0 passes.
    if (energy === undefined) return
    retrv('Acty146Proxy').format_libao(reply.gift_buy, CITIES)
    retrv('HeroProxy').city_data = read_cities(userMapData)
    this.flower_arr = reply.flower_arr ?? []
    this.city_energy_time = reply.energy_update_time || 0
    // A missing number does not count as 0, so no free draw is promised then.
    this.daily_has_free = reply.todayFreeDrawPrizeNum === 0
    explorations().steal_nums[CITIES] = {
      own: userCityinfo?.steal_num || 0,
      lost: userCityinfo?.stolen_num || 0,
    }
    explorations().kg_server_list[CITIES] = reply.serverList ?? []
    explorations().cj_lq_arr[CITIES] = reply.getTaskId ?? []
    explorations().tallies[CITIES] = {
      acty_score: reply.total_score || 0,
      zjin_cost: reply.heishiNum || 0,
      total_charge: reply.totalPayMoney || 0,
    }
    explorations().count_loot(reply.items)
    this.#has_energy(energy)
    if (reply.activityStatus === RUNNING) await_energy(auto_type.shzl, this.city_energy_time)
    // Comes last, since the dots are judged by the cities and the free draw stored above.
    this.check_city_dots()
  }

  check_city_dots(): void {
    explorations().check_cj_ts(CITIES)
    this.check_540_daily_ts()
    this.check_540_hc_ts()
    this.check_540_map_ts()
  }

  /**
   * Takes a number or its text, and treats a missing one as 0. The notice names the item that
   * stands for the energy, so that whoever shows its count can refresh.
   */
  #has_energy(num: Num): void {
    this.shzl_num = Number(num) || 0
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.shzl)
  }

  /** A point of energy has come back. */
  city_energy_due(): void {
    const { num, time } = regained({ num: this.shzl_num, time: this.city_energy_time }, server_clock.s_time)
    // Stored before #has_energy sends its notice, so that listeners find a count and a time that
    // belong together. The wait for the next point is then set again from the new time.
    this.city_energy_time = time
    this.#has_energy(num)
    await_energy(auto_type.shzl, time)
  }

  /**
   * The cities outlast the event, but their dots do not: the checks below pass false to light once
   * this is false.
   */
  get #running(): boolean {
    return retrv('Acty2Proxy').check_act_open_by_type(CITIES, 2)
  }

  check_540_daily_ts(): void {
    light(daily_dot, this.#running && this.daily_has_free)
  }

  /** Could she exchange something? */
  check_540_hc_ts(): void {
    const swaps = ApiTool.getAPINodes('ITEMEXCHANGE', { act_id: CITIES }) ?? []
    // One exchange that she can pay for in full is enough.
    const possible = swaps.some(({ cost }) => !lacking(awards.get_award(cost)))
    light('acty540_hc', this.#running && possible)
  }

  /** A map that has opened is marked until she has looked at it. */
  check_540_map_ts(): void {
    const { total_charge } = explorations().tally(CITIES)
    for (const map of ApiTool.getAPI('CITYMAP')) {
      if (map.id === 1) continue
      // With no cities passed, is_open goes by payment alone: an unlock of 100 is reached at
      // exactly 100. Maps that she has built on are ruled out beforehand.
      const waits = !this.userMapData[map.id] && is_open(map, {}, total_charge)
      // With set: false this only asks. The mark itself is made in see_map, which leaves that
      // option out.
      const is_new = waits && store.check_user_locals(seen_mark(map.id), { set: false })
      // Also called when nothing is new, so that a dot lit earlier goes out.
      light(map_dot(map.id), this.#running && is_new)
    }
  }

  see_map(map: number): void {
    // The mark has to come before the check, which would otherwise light the dot again.
    store.check_user_locals(seen_mark(map))
    this.check_540_map_ts()
  }

  /** Writes a change into the city that was asked about, whichever she looks at by now. */
  #change(type: CityChange['type'], map: unknown, build: Num, fields: Partial<Building>): void {
    const heroes = retrv('HeroProxy')
    const map_id = Number(map)
    const build_id = Number(build)
    const city = heroes.city_data[map_id] ?? {}
    // Prosperity and power are noted before the write, because both are compared with what holds
    // after it. From 120 to 150 the scene is told 30; measured later, the gain would be 0.
    const before = prosperity_of(city)
    const power = heroes.teamzl
    // The later parts win: { flower: 5 } laid over a stored { level: 3 } keeps the level, and a
    // lot without a record starts from level 0.
    const built = { level: 0, ...city[build_id], ...fields }
    // The outer object and the city are both copied, so the records of before stay as they were.
    heroes.city_data = keyed({ ...heroes.city_data, [map_id]: { ...city, [build_id]: built } })
    this.check_city_dots()
    heroes.check_zl_tishi(power)
    const prosperity = this.cal_city_prosperity(map_id) - before
    fronts.fresh_view({ type, map_id, build_id, prosperity }, 'Acty540Screen')
  }

  readonly on_zc_unlock_cb = answer<'SC_ZC_UNLOCK'>({
    [building.done]: ({ build_id, curr_energy, score, awards: won = [] }, { request }) => {
      // Without a building in the answer nothing is written, neither energy nor score.
      if (!build_id) return
      this.#has_energy(curr_energy)
      this.#float_score([Lang.sh101, Lang.sh10], won, score)
      explorations().scored(CITIES, score)
      this.#change('unlock', request.map_id, build_id, { level: 1 })
    },
    other: refuse('sh09'),
  })

  readonly on_zc_up_cb = answer<'SC_ZC_UP'>({
    [raising.done]: ({ to_level, score, need, awards: won = [] }, { request }) => {
      if (!to_level) return
      awards.check_xh(need)
      this.#float_score([Lang.sh131, Lang.sh13], won, score)
      explorations().scored(CITIES, score)
      // The building is taken from the request here, whereas unlocking takes it from the answer.
      this.#change('up', request.map_id, Number(request.build_id), { level: to_level })
    },
    other: refuse('sh12'),
  })

  /**
   * Names the first award only, and stays silent when there is none. The pair holds the text
   * without a score first; the second one is used when the score is above 0.
   */
  #float_score([plain, scored]: readonly [string, string], won: Award[], score: number): void {
    const [first] = awards.arr2cost(won)
    if (first)
      fronts.float(texts.format(score > 0 ? scored : plain, first.num, get_item_name(first.type, first.id), score))
  }

  readonly on_zc_set_flower_cb = answer<'SC_ZC_SET_FLOWER'>({
    // Planting has its own codes: done is 7 here, not 0 as for building and raising.
    [flowering.done]: ({ point_add = 0, add_equip = 0, need }, { request }) => {
      const flower = Number(request.flower_id)
      awards.check_xh(need)
      if (add_equip) retrv('PackProxy').change_item([{ item_id: add_equip, num: 1 }], true)
      // The flower joins flower_arr only together with points, so planting one that brings none
      // adds no second entry.
      if (point_add) {
        this.flower_arr.push(flower)
        explorations().scored(CITIES, point_add)
        fronts.float(texts.format(Lang.sh33, point_add))
      }
      this.#change('flower_show', request.map_id, Number(request.build_id), { flower })
    },
    other: refuse('sh32'),
  })

  readonly on_zc_daily_cb = answer<'SC_ZC_DAILY_LQ'>({
    [daily_present.done]: ({ curr_energy }) => {
      this.daily_has_free = false
      // Compared with undefined, because an energy of 0 is a real count and must be shown.
      if (curr_energy !== undefined) this.#has_energy(curr_energy)
      this.check_540_daily_ts()
    },
    other: refuse('hlpt_daily'),
  })

  /** She goes to see the cities of another player. */
  visit_cities(host: Visited): void {
    // The host is set before the questions go out, since other_map_cb checks the answer against
    // it. The cities of the previous host are cleared, so they do not appear under the new one.
    explorations().to_data = host
    this.cur_other_map_info = keyed()
    fronts.pop_view('Acty540OtherMapAlert', {
      net: [
        { t: OZ_NETS.CS_PLAYER_INFO, other_id: host.user_id },
        { t: OZ_NETS.CS_ZC_OTHER_MAP, act_id: CITIES, other_user_id: host.user_id },
      ],
    })
  }

  /**
   * The answer does not say whose cities it holds, so the request does. One that arrives after she
   * has moved on to another host is dropped.
   */
  other_map_cb({ userMapData }: Replies['SC_ZC_OTHER_MAP'], { other_user_id }: Question<'SC_ZC_OTHER_MAP'>): void {
    if (userMapData && explorations().visits(other_user_id)) this.cur_other_map_info = read_cities(userMapData)
  }
}
