/** The season of day and night: bosses by day, opponents at any hour, and trials of the gods. For client and server alike. */
import { multiplied } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { prices } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { arena_act } from './arena_acts'
import { star_bonus } from './season_rules'
import type { WaveRecord } from './waves'

/** Things that the fights take, and so many each time. */
export const DAY_TICKET = 9187
export const NIGHT_TICKET = 9188
export const TICKETS = 10
/** Members of a guild give them to each other. */
export const DAY_GIFTS: GiftChannel = {
  secret: 9,
  act: arena_act.day_and_night,
  items: [DAY_TICKET, NIGHT_TICKET],
  dot: 'risk_kfjjc3_gifts',
}

/** The bosses fight between these hours. */
export const DAWN = 8
export const DUSK = 20

/** The `type` of its rows in KFJJCCSJJ. */
export const DAY_SUPPORT = 8

/** Opponents stand in this order, with ever better boxes. */
export const OPPONENTS = 3
/** Coins for other opponents before these are beaten. */
export const OTHERS_PRICE = prices.night_opponents

/** What the server says to a fight by day. */
export enum day_fight {
  closed = 0,
  spent = 1,
  no_tickets = 2,
  used_up = 4,
  begun = 5,
}

/** Towards its end all awards of the season count several times. */
export const day_multiple = (day: number): number => (day > 5 ? 3 : day > 3 ? 2 : 1)

/** What the box of an opponent holds, after so many lists that she has beaten, and what the stars of the season's hero add. */
export function box_of(step: number, level: number, multiple: number, stars: number): AwardEntry[] {
  const rows = ApiTool.getAPI('KFJJC3AWARD')
  const row = rows[Math.min(step, rows.length - 1)]
  const column = `award${level + 1}` as 'award1'
  const held = multiplied(awards.get_award(row?.[column]), multiple)
  return awards.costhb([...held, ...awards.get_award(star_bonus(DAY_SUPPORT, stars)?.extra_item ?? '')])
}

const COINS = 12
const POINTS = { monsters: 60, boss: 120 }

/** Coins for each fight by day. */
export const day_coins = (multiple: number, coin: number): AwardEntry[] => [
  { type: itemtype.ITEM, id: coin, num: COINS * multiple },
]
/** Points for the share of a wave, in percent, that she has beaten in it. */
export const day_points = ({ boss_hp }: Pick<WaveRecord, 'boss_hp'>, percent: number): number =>
  Math.ceil((percent / 100) * (boss_hp.length === 1 ? POINTS.boss : POINTS.monsters))

/** Tasks by what they count. */
export enum day_task {
  logins = 52,
  rounds = 53,
  duels = 54,
  trials = 55,
  gods_beaten = 56,
}
export const DAY_TASKS = [day_task.logins, day_task.rounds, day_task.duels, day_task.trials, day_task.gods_beaten]
/** Their dots, in the same order. */
export const DAY_TASK_DOTS = DAY_TASKS.map((_, place) => `risk_kfjjc3_lxdl_${place}`)
