import type { Visit } from './define'
import { profile } from './profile'

/** Red dots that a login lights, each by its key: the export `dots` of a file in ./handlers. */
export type Dots = Record<string, (visit: Visit) => boolean>

const rules: Dots = {}

export function add_dots(dots: Dots): void {
  for (const [key, rule] of Object.entries(dots)) {
    if (key in rules) throw new Error(`Two files light the dot "${key}"`)
    rules[key] = rule
  }
}

/** Has she put it out since then? */
export function is_seen_since(time: number, key: string, { player }: Visit): boolean {
  const { dots, dots_end } = profile(player)
  return dots[key] === 0 && Number(dots_end[key]) >= time
}

/** Those that her client has asked to remember, and those that a feature lights. */
export function lit_dots(visit: Visit): string[] {
  const { dots, dots_end } = profile(visit.player)
  const is_kept = (key: string): boolean => Number(dots[key]) > 0 && !(dots_end[key] && dots_end[key] <= visit.now)
  return Object.keys({ ...dots, ...rules }).filter((key) => is_kept(key) || rules[key]?.(visit))
}
