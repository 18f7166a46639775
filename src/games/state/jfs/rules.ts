/** The house by the river: a boss who takes on everybody, and a queen of flowers who is courted. */
import { get_hero } from '#core/battle/lookup'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { times } from '#core/tools/times'

export const COURTING = 199
/** The queen of flowers. */
export const QUEEN = 123
/** A challenge to the boss takes one of these; so many come each day, up to what her VIP level allows. */
export const KEY = 91_401
export const DAILY_KEYS = 5

/** So many fights are repeated at once at most. */
export const SWEEPS = [10, 100] as const

/** The boss rests from midnight on. */
export const OPENS = 5

export const WEEK = 7 * 86_400
/** Each week another boss is there. */
export const boss_of = (week: number, bosses: number): number => 1 + (week % bosses)

const HELPERS = 3
/** The heroes who know that boss and hit him harder, each a row of WL_BUFF. */
export const helpers_of = (boss: number): number[] =>
  Array.from({ length: HELPERS }, (_, place) => HELPERS * (boss - 1) + place + 1)

const PRIZES = ['1#0#3000', '1#0#6000|4#901#1', '1#0#10000|4#902#1', '1#0#20000|4#902#2']
/** Each tier takes ten times the damage. */
const FIRST_TIER = 100_000

/** What a fight brings. */
export const fight_prize = (damage: number): AwardEntry[] =>
  awards.get_award(PRIZES[Math.max(0, Math.min(PRIZES.length - 1, Math.ceil(Math.log10(damage / FIRST_TIER))))] ?? '')

/** Two kinds of gifts. */
export const FANS = 1
export const JEWELS = 2
/** What each adds to her favour. */
export const FAVOUR: Readonly<Record<number, number>> = { [FANS]: 10, [JEWELS]: 100 }
/** How the prices of gifts write gold. */
const GOLD = 3
/** So many gifts a day are free. */
export const FREE = 1

/** What places get when that hero is courted; further ones are not told. */
export function place_prizes(queen: number): { bottom: number; award: string }[] {
  const soul = get_hero(queen)?.equip_id ?? 0
  return [
    { bottom: 1, award: `2#0#800|4#${soul}#30` },
    { bottom: 3, award: `2#0#500|4#${soul}#15` },
    { bottom: 10, award: `2#0#300|4#${soul}#8` },
    { bottom: 30, award: `2#0#100|4#${soul}#3` },
  ]
}
export const RANKED = 30

/** What gifts cost, and what their price is paid with. */
export function gift_prices(): { currency: number; [FANS]: number; [JEWELS]: number } {
  const { cost_num1 = 0, cost_num2 = 0, card_type = GOLD } = ApiTool.getAPINode('PICKCARD', { id: COURTING }) ?? {}
  return { currency: card_type === GOLD ? itemtype.YBAO : card_type, [FANS]: cost_num1, [JEWELS]: cost_num2 }
}

/** The balls that she throws. */
export const balls = (): readonly Row<'RANKPOINT'>[] => ApiTool.getAPINodes('RANKPOINT', { act_id: COURTING }) ?? []
/** What is in one: its things are joined by ";". */
export const ball_award = ({ reward }: Row<'RANKPOINT'>): string => String(reward).replaceAll(';', '|')

/** Gifts are taken until 21 o'clock of the day before the last one. */
export const closes_at = (end: number): number => times.get_hour_time(end, 21) - 86_400
