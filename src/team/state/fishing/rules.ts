/** Rules of the pond that client and server share. */

import { ApiTool, type Row } from '#core/tables/ApiTool'
import { tier_of } from '#core/tools/tier_of'
import type { GiftChannel } from '#guild/state/gifts/channels'

export const FISHING = 516
/** What every fish is worth in the event's shop. */
const COIN = 89_200
export const ITEM_DROP = 1
export const FISH_DROP = 2
/** Calls the boss of the lake. */
export const BAIT = 12_317
export const BEST_GRADE = 4
/** Rods by their rows of FISHEQUIP, which also has hammers; everybody has the first. */
export const RODS: readonly number[] = [1, 2, 3]

/** Where the grades of a pull end, but for the last, in hundredths of the way. A better rod has more room for the best. */
const PLAIN_ENDS: readonly number[] = [34, 62, 84]
const BETTER_ENDS: Readonly<Record<number, readonly number[]>> = { 2: [32, 57, 79], 3: [30, 52, 73] }

export const ends_of = (rod: number): readonly number[] => BETTER_ENDS[rod] ?? PLAIN_ENDS

/** What a pull is worth at that share of the way, from 1 to 4. */
export const grade_at = (share: number, rod: number): number =>
  1 + ends_of(rod).filter((end) => share * 100 >= end).length

/** What a rod that pulls by itself gets. */
export const AUTO_GRADE = 2

type Pond = Pick<Row<'FISHSTAGE'>, 'create_cond' | 'create_cond2'>

/** What a pond waits for. */
interface PondLock {
  /** One of these heroes, and so many awakening stars of all heroes together. */
  heroes?: { ids: number[]; stars: number }
  /** So many stars of a hero on a line of awakening. */
  line?: { hero: number; line: number; stars: number }
}

export function conditions_of({ create_cond, create_cond2 }: Pond): PondLock {
  const [ids = '', stars] = String(create_cond || '').split('#')
  const [hero = 0, line = 0, least = 0] = String(create_cond2).split('#').map(Number)
  return {
    ...(ids && { heroes: { ids: ids.split('|').map(Number), stars: Number(stars) } }),
    ...(hero && { line: { hero, line, stars: least } }),
  }
}

/** What is known of somebody's heroes. */
export interface Heroes {
  owns(hero: number): boolean
  /** Of all heroes together. */
  all_stars: number
  stars(hero: number, line: number): number
}

export function is_open(pond: Pond, { owns, all_stars, stars }: Heroes): boolean {
  const { heroes, line } = conditions_of(pond)
  if (heroes && !(heroes.ids.some(owns) && all_stars >= heroes.stars)) return false
  return !line || stars(line.hero, line.line) >= line.stars
}

/** Friends who fight for each other grow closer by so much. */
export const HELP_INTIMACY = 100

/** Is the boss of the lake there? Once beaten it leaves its box. */
export enum lake_boss {
  none = 0,
  here = 1,
  beaten = 2,
}

/** What a fight with that damage does to the boss of the lake, and brings. */
export function blow_of(damage: number): Row<'FISHBATTLEDPS'> | undefined {
  const tiers = ApiTool.getAPI('FISHBATTLEDPS')
  return damage > 0 ? (tier_of(tiers, damage, { below: 'dps_max' }) ?? tiers.at(-1)) : undefined
}

/** The seven dragon balls: what the pond gives only once, and a wish takes. */
export const DRAGON_BALLS: readonly number[] = [89_211, 89_212, 89_213, 89_214, 89_215, 89_216, 89_217]

/** Members of a guild give each other coins and bait. */
export const FISH_GIFTS: GiftChannel = { secret: 15, act: FISHING, items: [COIN, BAIT], dot: 'acty516_zl' }

/** What the server may say to a pull. */
export enum pulling {
  caught = 0,
  wrong = 1,
  closed = 2,
  no_room = 3,
  no_cast = 4,
  tired = 5,
  over = 8,
  away = 9,
}
