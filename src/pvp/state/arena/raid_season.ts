/**
 * The season of raids as her screens know it, by what the server tells of it. An answer tells only what it is about: all
 * else stays, and what follows from it is reckoned here.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Told } from '#core/names/messages'
import type { SentGodRival } from '#core/names/messages/arena'
import type { Counts } from '#core/names/messages/fields'
import { count_key } from '../raid_rules'
import { after_victories, type KnownRaids } from '../raids'
import type { Rival } from '../rivals'
import type { Fighter } from '../wounded'

const MODE = battle_mode.rebellious_raid

type Fighters = Readonly<Record<number, Fighter>>

export interface RaidSeason extends KnownRaids {
  point: readonly [own: number, guild: number]
  /** Battles of today. */
  today: number
  /** Of today, for its tasks, and those of them that she has claimed. */
  counts: Counts
  claimed: readonly number[]
  duels: GodDuels
}

/** Her gods against those of other players. */
interface GodDuels {
  rivals: readonly GodRival[]
  /** Against this list. */
  fought: number
  succ: number
  fail: number
  /** Points. */
  num: number
  /** Lists that she has paid for today. */
  refresh_num: number
}

/** An opponent with her gods. */
export interface GodRival extends Rival {
  gods: Fighters
}

export const NOTHING: RaidSeason = {
  point: [0, 0],
  today: 0,
  stage: 1,
  raids: [],
  felled: [],
  counts: {},
  claimed: [],
  duels: { rivals: [], fought: 0, succ: 0, fail: 0, num: 0, refresh_num: 0 },
}

export function entered(season: RaidSeason, reply: Told<'SC_KFJJC4_MAIN'>): RaidSeason {
  const { self_point, union_point = 0, today_num = 0, task_info = [], task_award_data = [] } = reply
  if (self_point === undefined) return season
  return {
    ...season,
    point: [self_point, union_point],
    today: today_num,
    counts: Object.fromEntries(task_info.map(({ type, stage, num }) => [count_key(type, stage), num])),
    claimed: task_award_data,
  }
}

/** A battle with that boss is over, or it was swept. */
export function fought(season: RaidSeason, stage: number, reply: Told<'SC_KFJJC4_BATTLE'>, now: number): RaidSeason {
  const { self_point = season.point[0], union_point = season.point[1], today_num = season.today, is_kill } = reply
  return {
    ...season,
    point: [self_point, union_point],
    today: today_num,
    raids: is_kill ? after_victories(MODE, season.raids, stage, now) : season.raids,
  }
}

const with_gods = ({ to_god_blood: left = {}, to_god_max_blood: full = {}, ...rival }: SentGodRival): GodRival => ({
  ...rival,
  gods: Object.fromEntries(Object.entries(full).map(([id, max]) => [id, { hp: left[id] ?? 0, max }])),
})

export const gods_entered = (duels: GodDuels, { data, pvp_inf = [], pvp_num }: Told<'SC_HSQX_MAIN'>): GodDuels =>
  data
    ? {
        rivals: pvp_inf.map(with_gods),
        fought: pvp_num?.num ?? 0,
        succ: data.succ_fail?.succ ?? 0,
        fail: data.succ_fail?.fail ?? 0,
        num: data.num ?? 0,
        refresh_num: data.refresh_num ?? 0,
      }
    : duels

/** Other opponents have come. */
export const gods_renewed = (
  duels: GodDuels,
  { pvp_inf, pvp_num = 0, refresh_num = 0 }: Told<'SC_HSQX_FRESH'>,
): GodDuels => (pvp_inf ? { ...duels, rivals: pvp_inf.map(with_gods), fought: pvp_num, refresh_num } : duels)

/** Her gods have met those of an opponent, who keep their wounds too. */
export function gods_met(duels: GodDuels, to_id: number, won: boolean, reply: Told<'SC_HSQX_FIGHT_JS'>): GodDuels {
  const { update, to_blood = {} } = reply
  const { succ, fail } = update?.succ_fail ?? duels
  const hurt = (rival: GodRival): GodRival => ({
    ...rival,
    state: Number(won),
    gods: Object.fromEntries(Object.entries(rival.gods).map(([id, { max }]) => [id, { hp: to_blood[id] ?? 0, max }])),
  })
  return {
    ...duels,
    rivals: duels.rivals.map((rival) => (rival.to_id === to_id ? hurt(rival) : rival)),
    fought: duels.fought + 1,
    succ,
    fail,
    num: update?.num ?? duels.num,
  }
}
