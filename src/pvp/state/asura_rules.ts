/** The asura arena: waves of monsters for everybody, and duels once enough players have fought them. For client and server alike. */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'

/** The `type` of its rows in KFJJCCSJJ, and whose stars they count. */
export const ASURA_SUPPORT = 11
export const ASURA_HERO = 318

/** An awakened form whose stars bring more for each duel that she wins. */
interface DuelBonus {
  /** The `type` of its rows in KFJJCCSJJ. */
  kind: number
  hero: number
  form: number
  /** What its award is headed with: the key of a text whose slot takes the stars. */
  title: string
}

export const DUEL_BONUSES: readonly DuelBonus[] = [
  { kind: 27, hero: ASURA_HERO, form: 4, title: 'kfjjc4632' },
  { kind: 28, hero: 311, form: 4, title: 'kfjjc4633' },
  { kind: 41, hero: 678, form: 2, title: 'kfjjc4634' },
]

/** Monsters in each wave. */
export const SQUAD = 6

/** Its settings have no names: they are told by their places. */
const setting = (place: number): string => String(ApiTool.getAPI('ASURACONFIG')[place]?.val ?? '')
const number = (place: number): number => Number(setting(place)) || 0

export const players_needed = (): number => number(1)
export const asura_duels = (): number => number(4)
export const duel_points = (): number => number(3)
export const asura_figure = (): number => Number(setting(5).split('#')[0])
export const asura_sayings = (): string[] => setting(6).split('#')

/** What so many kills in one battle bring. */
export const kill_points = (kills: number): number => kills * number(0)
export const kill_coins = (kills: number): AwardEntry[] => [
  { type: itemtype.ITEM, id: OZ_ITEM.xlb, num: Math.ceil(kills * number(2)) },
]

/** Coins for each mark of kills that she has passed. */
const MARK_COINS = 30
export const kill_marks = (): number[] => ApiTool.getAPI('ASURAAWARD').map(({ num }) => num)
export const marks_reached = (kills: number): number => kill_marks().filter((mark) => kills >= mark).length
export const mark_award = (times = 1): AwardEntry[] => [
  { type: itemtype.ITEM, id: OZ_ITEM.xlb, num: MARK_COINS * times },
]

/** A win over another player. */
export const duel_award = (): AwardEntry[] => [
  { type: itemtype.ITEM, id: OZ_ITEM.xlb, num: 15 },
  { type: itemtype.ITEM, id: OZ_ITEM.xljdhz, num: 5 },
]
/** So many wins are told to all servers, by the news that tells of them. */
export const NEWS: Readonly<Record<number, number>> = { 5: 35, 10: 36, 20: 37 }
