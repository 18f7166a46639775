/**
 * Bosses that many strike. All that is kept is what players have dealt; residents do their part as time passes. Life and
 * kills follow from the sum, which only grows: no late answer raises a boss again, and no member takes her blows with her.
 */

import { is_resident } from './others'
import { share } from './ranks'
import type { Player } from './World'

/** What is kept of a fight, in a corner of the guild or zone. */
export interface Blows {
  /** By user id: what she has dealt in all, with her best blow, and how often. */
  dealt: Record<number, { sum: number; best: number; times: number }>
  /** The most that the sum has ever been. */
  reached: number
}

export const no_blows = (): Blows => ({ dealt: {}, reached: 0 })

export interface Struggle {
  blows: Blows
  fighters: readonly Player[]
  /** Residents fight in another order under another key. */
  key: string
  since: number
  /** Now, or the end of the fight if that is past. */
  until: number
  /** What somebody who does everything deals in a day. */
  might: number
}

export function dealt_by({ blows, key, since, until, might }: Struggle, player: Player): number {
  if (is_resident(player)) return Math.floor(share(player, key, since, until) * might)
  return blows.dealt[player.user_id]?.sum ?? 0
}

/** What all have dealt together. */
export function dealt_by_all(struggle: Struggle): number {
  const { blows, fighters } = struggle
  const players = Object.values(blows.dealt).reduce((all, { sum }) => all + sum, 0)
  const residents = fighters.filter(is_resident).reduce((all, resident) => all + dealt_by(struggle, resident), 0)
  blows.reached = Math.max(blows.reached, players + residents)
  return blows.reached
}

export const life_left = (struggle: Struggle, life: number): number => Math.max(0, life - dealt_by_all(struggle))

/** Where a row of bosses that follow each other stands: the first that has life left, or nothing. */
export function standing(struggle: Struggle, lives: readonly number[]): { place: number; left: number } | undefined {
  let dealt = dealt_by_all(struggle)
  for (const [place, life] of lives.entries()) {
    if (dealt < life) return { place, left: life - dealt }
    dealt -= life
  }
  return undefined
}

/** A blow takes no more than the boss has left; what she has dealt counts for her best all the same. */
export function strike({ blows }: Struggle, { user_id }: Player, damage: number, left: number, times = 1): void {
  const own = blows.dealt[user_id] ?? { sum: 0, best: 0, times: 0 }
  blows.dealt[user_id] = {
    sum: own.sum + Math.min(damage * times, left),
    best: Math.max(own.best, damage),
    times: own.times + times,
  }
}

/** Who has dealt most stands first; who has not fought is left out. */
export const by_damage = (struggle: Struggle): { player: Player; damage: number }[] =>
  struggle.fighters
    .map((player) => ({ player, damage: dealt_by(struggle, player) }))
    .filter(({ damage }) => damage > 0)
    .sort((a, b) => b.damage - a.damage || a.player.user_id - b.player.user_id)
