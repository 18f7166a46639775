/** Fighters who keep their wounds from one battle of an event to the next: their life, their talents and what healing costs. */
import { type Cost, silver } from '#core/growth/cost'
import type { Num } from '#core/names/messages/fields'
import type { Talents } from '#stage/state/battle_setup/event_fighters'
import { arena_act } from './arena_acts'

export interface Fighter {
  hp: number
  max: number
}

/** Who has so many percent of a full life left. */
export const part_of = (max: number, percent: number): Fighter => ({ hp: Math.round((max * percent) / 100), max })

/** Gods have little life, and each point of it is dear; others pay once for ten points. */
const DEAR: Readonly<Record<number, number>> = { [arena_act.day_and_night]: 10, [arena_act.raids]: 10 }
const POINTS_FOR_ONE = 10

/** In that event her gods fight, not one champion of hers. */
export const heals_gods = (act: Num | undefined): boolean => Number(act) in DEAR

/** What it costs to heal somebody completely in that event. */
export function heal_cost({ hp, max }: Fighter, act: number): Cost {
  const lost = Math.max(0, max - hp)
  const price = DEAR[act]
  return [silver(Math.ceil(price ? lost * price : lost / POINTS_FOR_ONE))]
}

/** What the server says to a remedy, to a revival, and to who would raise a talent: entries of the texts that are shown. */
export enum healing {
  faulty,
  healthy,
  closed,
  too_poor,
  done,
}
export enum revival {
  faulty,
  alive,
  too_poor,
  too_often,
  done,
}
export enum talent_lesson {
  closed,
  faulty,
  highest,
  no_points,
  locked,
  done,
}

/** What a reply tells of them. */
interface News {
  fighters?: Readonly<Record<number, Fighter>>
  revived?: number
  talents?: Readonly<Record<number, Talents>>
  points?: number
}

/** Those of one event, by their numbers; who fights alone is number 0. */
export class Wounded {
  fighters: Readonly<Record<number, Fighter>> = {}
  /** How often she has revived somebody. */
  revived = 0
  /** Levels of their talents, and the points that she may still spend on them. */
  talents: Readonly<Record<number, Talents>> = {}
  points = 0

  /** What the news leave out stays as it was. */
  take(news: News): void {
    Object.assign(this, Object.fromEntries(Object.entries(news).filter(([, value]) => value !== undefined)))
  }

  /** So much life she has after a battle, a remedy or a revival. */
  set_hp(id: number, hp: number): void {
    const { max = hp } = this.fighters[id] ?? {}
    this.fighters = { ...this.fighters, [id]: { hp: Math.round(hp), max } }
  }

  /** A talent has reached that level, for one point. */
  raise(id: number, talent: number, level: number): void {
    this.talents = { ...this.talents, [id]: { ...this.talents[id], [talent]: level } }
    this.points = Math.max(0, this.points - 1)
  }
}
