/** The season of raids: rebels whose bosses everybody fells, and duels between the gods of players. For client and server alike. */
import type { Num } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { arena_act } from './arena_acts'
import type { RivalRules } from './rivals'

/** Members of a guild give it to each other. */
export const BOUQUET = 11_914
export const RAID_GIFTS: GiftChannel = {
  secret: 5,
  act: arena_act.raids,
  items: [BOUQUET],
  dot: 'risk_kfjjc4_zl_sq',
}

/** What she wants of a boss. */
export enum raid_ask {
  /** Only how all of them stand. */
  refresh = 1,
  /** To look at it. */
  choose = 2,
  /** The same after a battle. */
  fought = 3,
  fight = 4,
}

/** How a boss was felled. */
export enum raid_end {
  fought = 0,
  swept = 1,
}

/** The boss was to fall again without a battle. */
export const is_swept = ({ type }: { readonly type?: Num }): boolean => Number(type) === raid_end.swept

/** What the server says to it. */
export enum raid_fight {
  closed = 0,
  locked = 1,
  faulty = 2,
  bad = 3,
  fallen = 4,
  resting = 5,
  spent = 6,
  new_in_guild = 7,
  no_ticket = 8,
  done = 9,
}

/** By so many percent a boss brings more than the first one. */
export const raid_rate = (stage: number): number =>
  ApiTool.getAPINode('KFJJC4STAGE', { id: stage })?.point_add_rate ?? 0

const POINTS = 100
const COINS = 12

/** What it brings, of which she has hurt so many percent. */
export function raid_gains(stage: number, hurt: number): { score: number; coins: number } {
  const share = (1 + raid_rate(stage) / 100) * (hurt / 100)
  return { score: Math.round(POINTS * share), coins: Math.ceil(COINS * share) }
}

/** Opponents whose gods may be met, and battles against each list of them. */
export const GOD_RIVALS: RivalRules = { multipliers: [1, 2, 3, 6, 8, 10], battles: 3 }
/** Zijin for another list. */
export const NEW_GODS = 300

/** What the server says to a duel of the gods. */
export enum god_duel {
  faulty = 0,
  closed = 1,
  spent = 2,
  asleep = 3,
  bad = 4,
  short = 5,
  done = 6,
  beaten = 7,
}

/** Today's tasks, by what they count. */
export enum raid_task {
  vip = 1,
  battles = 2,
  victories = 3,
  duels = 4,
  duels_won = 5,
  /** Over one boss. */
  victories_over = 6,
}

/** Under this name the victories over a boss are counted. */
export const count_key = (type: number, stage: number): string => (stage ? `${type}_${stage}` : String(type))

export const raid_tasks = (counts: Readonly<Record<string, number>>, claimed: readonly number[]) =>
  ApiTool.getAPI('KFJJC4TASK').map(({ id, type, stage_id, num, describe, award }) => ({
    id,
    type,
    text: describe,
    award,
    now: counts[count_key(type, stage_id)] ?? 0,
    need: num,
    done: claimed.includes(id),
  }))
