/** What the seasons of the arenas share: who meets there, the opponents, the guild's support, the ranking and the battle log. */

import { total } from '#core/battle/power/sources/rules'
import type { Fight, Opponent, SeasonPlace, StoredFight } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { kept_fight } from '#pvp/state/outcomes'
import type { Rival, RivalRules } from '#pvp/state/rivals'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import type { Visit } from './define'
import { card, power } from './faces'
import { hero_of } from './handlers/heroes'
import { SERVERS } from './handlers/login'
import { outfit } from './handlers/wardrobe'
import { likes_of } from './likes'
import { everybody, is_resident, player_of, residents, shuffled } from './others'
import { profile } from './profile'
import { ranking } from './ranks'
import { rows } from './rows'
import type { Player, World } from './World'

/** The servers that play against each other. */
export const war_zone = (world: World): { sid: number }[] =>
  [...new Set(everybody(world).map(({ sid }) => sid))].map((sid) => ({ sid }))

export const server_name = (sid: number): string => SERVERS.find(({ id }) => id === sid)?.name ?? ''

/** The same by their ids, by which the clients of their players are reached. */
export const zone_ids = (world: World): Record<number, number> =>
  Object.fromEntries(war_zone(world).map(({ sid }) => [sid, 1]))

/** The same servers by their names. */
export const zone_names = (world: World): { sid_name: string }[] =>
  war_zone(world).map(({ sid }) => ({ sid_name: server_name(sid) }))

/** A resident has a star for so many levels. */
const LEVELS = 20

/** Awakening stars of a hero, all forms together. */
export const stars_of = (player: Player, mid: number): number =>
  is_resident(player)
    ? Math.floor(profile(player).user_lv / LEVELS)
    : Object.values(hero_of(player, { mid })?.csjx ?? {}).reduce((sum, { star }) => sum + Number(star), 0)

/** Those of everybody in her guild, of all these heroes together. */
export function awakenings({ world, player }: Visit, ...heroes: readonly number[]): Record<string, number> {
  const { union_id } = profile(player)
  const members = union_id ? everybody(world, player.sid).filter((other) => profile(other).union_id === union_id) : []
  return Object.fromEntries(members.map((other) => [other.user_id, total(heroes, (mid) => stars_of(other, mid))]))
}

/** As she stands on a podium or among opponents. */
export function figure(player: Player) {
  const { gonghui_name: gh_name, ...seen } = card(player)
  return { ...seen, gh_name, clothes: outfit(player) }
}

/** Nobody of a list is higher by more levels. */
const REACH = 8

/** So many residents of other servers, the weakest first: the same for the same seed. */
export function draw_rivals({ world, player }: Visit, count: number, seed: number, except: number[] = []): number[] {
  const abroad = residents(world).filter(({ sid, user_id }) => sid !== player.sid && !except.includes(user_id))
  const fair = abroad.filter((other) => profile(other).user_lv <= profile(player).user_lv + REACH)
  const pool = fair.length < count ? abroad.slice(-count) : fair
  return shuffled(pool, seed)
    .slice(0, count)
    .sort((one, other) => profile(one).user_lv - profile(other).user_lv)
    .map(({ user_id }) => user_id)
}

/** The opponents of that list: the stronger one of them is, the more often she counts. */
export function rivals_of(
  world: World,
  drawn: readonly number[],
  { multipliers }: RivalRules,
  state: (id: number) => number,
): Rival[] {
  const rising = multipliers.toSorted((one, other) => one - other)
  return drawn.flatMap((to_id, place) => {
    const other = player_of(world, to_id)
    if (!other) return []
    return {
      ...figure(other),
      id: place + 1,
      to_id,
      bx_level: rising[place] ?? 1,
      state: state(to_id),
      zhanli: power(other),
    }
  })
}

/** Every second resident fights in a suit of space, with a weapon of hers. */
export function in_suit(rival: Rival): Rival {
  const kinds = rows('SPACEWEAPON')
  const weapon_id = kinds[rival.to_id % kinds.length]?.id ?? 0
  return rival.to_id % 2 ? { ...rival, suit_id: CAREER_SUIT, space_weapon: { weapon_id, star: 1 } } : rival
}

/** They are seen as they are dressed. */
const PODIUM = 3

interface Season {
  /** Names its ranking, and its likes if they have another name. */
  key: string
  likes?: string
  /** Her own points. */
  points: number
  /** What the best of the residents may have. */
  best: number
  places?: number
  /** When residents earn theirs. By default they have had them all along. */
  during?: { start: number; end: number }
}

/** The ranking of a season over all servers. */
export function season_board(visit: Visit, { key, likes = key, points, best, places = 50, ...time }: Season) {
  const { rows, own } = ranking(visit, key, points, { places, across: true, best, ...time })
  const list = rows.map((entry, place): SeasonPlace => {
    const player = place < PODIUM ? player_of(visit.world, entry.user_id) : undefined
    const like_num = likes_of(visit.world, likes, entry.user_id)
    const is_own = Number(entry.user_id === own.user_id)
    const sid_name = server_name(entry.sid)
    return { ...entry, gh_name: entry.gonghui_name, sid_name, like_num, is_own, ...(player && figure(player)) }
  })
  return { list, own: { ...own, gh_name: own.gonghui_name } }
}

interface KeptFight {
  id: number
  /** The other one. */
  other: number
  /** She was attacked. */
  defended?: boolean
  won: boolean
  /** Places won or lost. */
  change?: number
  time: number
  /** As her client has stored it. */
  detail: string
}

/** Her last battles in an arena, the latest first. */
export interface FightLog {
  last_id: number
  fights: KeptFight[]
}

const FIGHTS_KEPT = 10

export const new_log = (last_id = 0): FightLog => ({ last_id, fights: [] })

/** More than she fights in a season. */
const MOST_FIGHTS = 10_000

/** Where her guild reads the logs of all its members, she counts from here: no two battles have the same number. */
export const own_numbers = ({ user_id }: Player): number => MOST_FIGHTS * user_id

export function keep_fight(log: FightLog, fight: Omit<KeptFight, 'id'>): void {
  log.fights.unshift({ id: ++log.last_id, ...fight })
  log.fights.splice(FIGHTS_KEPT)
}

const WON = 2
const LOST = 1
/** How much is stored of a battle that can be seen again. */
const WHOLE = 5

const seen_in_log = (player: Player): Opponent => {
  const { name, level, vip, avatar, noble_id, grade_id, sid } = card(player)
  return { name, level, vip, avatar, noble_id, grade_id, sid_name: server_name(sid) }
}

export const told_fights = ({ world, player }: Visit, { fights }: FightLog): Fight[] =>
  fights.map(({ id, other, defended, won, change = 0, time, detail }) => {
    const opponent = player_of(world, other)
    return {
      id,
      user_id: defended ? other : player.user_id,
      to_id: defended ? player.user_id : other,
      sl: won === !defended ? WON : LOST,
      gaibian: change,
      time,
      playback: detail ? WHOLE : 0,
      rank: 0,
      type: 2,
      ...(opponent && { sid: opponent.sid, info: seen_in_log(opponent) }),
    }
  })

export function stored_fight({ fights }: Pick<FightLog, 'fights'>, id: Num, type = 0): StoredFight {
  const fight = fights.find((each) => each.id === Number(id))
  return { state: fight ? kept_fight.told : kept_fight.gone, id: Number(id), type, detail: fight?.detail }
}
