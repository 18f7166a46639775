/*
 * Shows the halls where the best of an event stand, and lets players like them. Requests name
 * their run in different ways, so each handler first turns its own into an id for held, which also
 * checks that the run belongs to the hall. From there board makes the full ranking of one list,
 * best cuts it to those who stand in the hall, and give_like searches that same cut. Rankings and
 * likes share the key from key_of, which ties them together.
 */
import type { Num } from '#core/names/messages/fields'
import type { Cell } from '#core/tables/rows/cells'
import { HALL_ACTS } from '#hero/state/famous'
import {
  guild_hall_like,
  guild_hall_look,
  seeker_like,
  seekers_hall_look,
  tea_hall_look,
  tea_party_like,
} from '#hero/state/outcomes'
import { type Held, type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { like, likes_given, likes_of } from '../likes'
import { player_of } from '../others'
import { ranking } from '../ranks'
import { SERVERS } from './login'
import { outfit } from './wardrobe'

/** Events of all servers whose best stand in a hall, after the event as during it. */
export const runs: Run[] = [
  { act_id: 502, name: '花朝茶榜', days: 7, results: 7, level: 20, usual: 'open' },
  { act_id: 289, name: '灯下寻人', days: 7, results: 7 },
  { act_id: 531, name: '竹影茶榜', days: 7, results: 7 },
  { act_id: 536, name: '中秋茶榜', days: 7, results: 7 },
  { act_id: 541, name: '中秋茶榜', days: 7, results: 7 },
  { act_id: 295, name: '万家争灯', days: 7, results: 7 },
  { act_id: 513, name: '家族会战', days: 7, results: 7 },
  { act_id: 523, name: '争霸海域', days: 7, results: 7 },
]

const PLACES = 50
/**
 * So many from the top of each list stand in the hall, and those are the ones who can be liked.
 */
const HALL = 3
const BEST = 86_000

type Hall = keyof typeof HALL_ACTS
/** The lists of each hall, as the client calls them. */
const LISTS: Record<Hall, readonly string[]> = { ldxr: ['xr', 'yc'], hzyc: ['1', '2', '3'], wjgz: ['1'] }

/** That run, if its best stand in that hall. */
function held(visit: Visit, hall: Hall, id: Cell): Held | undefined {
  const run = run_of(visit, id)
  // The cast lets includes take any act number, where a list of fixed numbers would accept just
  // its own.
  return run && (HALL_ACTS[hall] as readonly number[]).includes(run.act_id) ? run : undefined
}

/**
 * Run 7 and list 2 give 'hall 7 2'. Ranking and likes must use the same key, or the likes would be
 * looked up under another list.
 */
const key_of = (run: Held, list: string): string => `hall ${run.id} ${list}`

function board(visit: Visit, run: Held, list: string) {
  const { rows, own } = ranking(visit, key_of(run, list), 0, { places: PLACES, across: true, best: BEST })
  // The client calls the guild's name gh_name in these lists; the other fields pass unchanged.
  const told = ({ gonghui_name: gh_name, ...entry }: (typeof rows)[number]) => ({ ...entry, gh_name })
  return { list: rows.map(told), own: told(own) }
}

/** Who stands in the hall. Of somebody in several lists each entry has an id of its own. */
const best = (visit: Visit, run: Held, list: string) =>
  board(visit, run, list)
    .list.slice(0, HALL)
    .map((entry) => {
      const player = player_of(visit.world, entry.user_id)
      const like_num = likes_of(visit.world, key_of(run, list), entry.user_id)
      // User 1234 gets 12342 in list 2 and 12343 in list 3. A list with a name that is no number,
      // such as 'xr', adds 0. The ids stay apart as long as list numbers have one digit.
      const id = 10 * entry.user_id + (Number(list) || 0)
      return { ...entry, id, like_num, clothes: player && outfit(player) }
    })

const servers = () => SERVERS.map(({ name }) => name)

/** Something of each list, by its name. */
const each = <T>(hall: Hall, make: (list: string) => T): Record<string, T> =>
  Object.fromEntries(LISTS[hall].map((list) => [list, make(list)]))

/**
 * The answer of the halls whose page shows several lists; the likes in likeNum are those she has
 * given, list by list.
 */
const shown = (visit: Visit, run: Held, hall: Hall) => ({
  rankList: each(hall, (list) => best(visit, run, list)),
  likeNum: each(hall, (list) => likes_given(visit, key_of(run, list))),
  war_list: servers(),
})

const ranked = (visit: Visit, run: Held | undefined, hall: Hall) =>
  run ? { lists: LISTS[hall].map((list) => board(visit, run, list)) } : {}

/** Her like for somebody who stands in the hall; `field` is what `target` names. */
function give_like(visit: Visit, run: Held, lists: readonly string[], field: 'id' | 'user_id', target: Num) {
  // The first match wins. By user_id somebody in two lists would be found in the first of them, so
  // callers either pass a single list or search by id, which differs from list to list.
  const found = lists.flatMap((list) => best(visit, run, list).map((entry) => ({ list, entry })))
  const { list = '', entry } = found.find((one) => one.entry[field] === Number(target)) ?? {}
  const given = entry && like(visit, key_of(run, list), entry.user_id)
  // Somebody found whom like turned down means that her likes are used up; nobody found means that
  // the target doesn't stand in the hall.
  const outcome: 'done' | 'used_up' | 'nobody' = given ? 'done' : entry ? 'used_up' : 'nobody'
  return { outcome, list, fields: { ...given, target_id: Number(target) } }
}

/**
 * These requests name no act, so the id is made from the first act of the hall.
 */
const SEEKERS = HALL_ACTS.ldxr[0] * 100

export const handlers: Handlers = {
  CS_LDXR_MRT_MAIN(_, visit) {
    const run = held(visit, 'ldxr', SEEKERS)
    return run ? { state: seekers_hall_look.told, ...shown(visit, run, 'ldxr') } : { state: seekers_hall_look.closed }
  },
  CS_HZYC_MRT_MAIN({ act_open_id }, visit) {
    const run = held(visit, 'hzyc', act_open_id)
    return run ? { state: tea_hall_look.told, ...shown(visit, run, 'hzyc') } : { state: tea_hall_look.closed }
  },
  CS_WJGZ_MRT_MAIN({ act_id }, visit) {
    // This request carries the act and not the run's id: 513 becomes 51300.
    const run = held(visit, 'wjgz', Number(act_id) * 100)
    if (!run) return { state: guild_hall_look.closed }
    const [list = ''] = LISTS.wjgz
    const likeNum = likes_given(visit, key_of(run, list))
    return { state: guild_hall_look.told, userRankList: best(visit, run, list), likeNum, war_list: servers() }
  },

  CS_LDXR_MRT_ZAN({ target_id, mid }, visit) {
    const run = held(visit, 'ldxr', SEEKERS)
    if (!run) return { state: seeker_like.over }
    // Just the list that she names is searched, so the user id is enough to find the right entry.
    const { outcome, fields } = give_like(visit, run, [String(mid)], 'user_id', target_id)
    return { state: seeker_like[outcome], ...fields, mid: String(mid) }
  },
  CS_HZYC_MRT_ZAN({ target_id, act_open_id }, visit) {
    const run = held(visit, 'hzyc', act_open_id)
    if (!run) return { state: tea_party_like.over }
    const { outcome, list, fields } = give_like(visit, run, LISTS.hzyc, 'id', target_id)
    // The list was found through the id, so the client learns from type which one got the like.
    return { state: tea_party_like[outcome], ...fields, type: Number(list) }
  },
  CS_WJGZ_MRT_ZAN({ target_id, act_id }, visit) {
    const run = held(visit, 'wjgz', Number(act_id) * 100)
    if (!run) return { state: guild_hall_like.over }
    const { outcome, fields } = give_like(visit, run, LISTS.wjgz, 'user_id', target_id)
    return { state: guild_hall_like[outcome], ...fields }
  },

  CS_LDXR_MRT_PH: (_, visit) => ranked(visit, held(visit, 'ldxr', SEEKERS), 'ldxr'),
  CS_HZYC_MRT_PH: ({ act_open_id }, visit) => ranked(visit, held(visit, 'hzyc', act_open_id), 'hzyc'),
  CS_WJGZ_MRT_PH: ({ act_id }, visit) => ranked(visit, held(visit, 'wjgz', Number(act_id) * 100), 'wjgz'),
}
