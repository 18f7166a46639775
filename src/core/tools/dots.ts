import { retrv } from '#core/facade/proxies'
import { brought, row_of } from '#core/facade/rows'
import { server_clock } from './server_clock'
import { times } from './times'

const DAWN = 5

/**
 * Shows that something waits for the player, or that it no longer does. A key is words joined by "_", from the general
 * to the particular, as in "shouqi_hyou_shouli"; each topic makes its keys in one place. One that a second file reads stands in
 * `dots.ts` of the topic's state, and `event_dot` (core/names/dots.ts) makes those of events. With `kept` the server
 * remembers it for her next visit; "today" it forgets it at the next dawn.
 */
export function light(key: string, lit: unknown, { kept = false }: { kept?: boolean | 'today' } = {}): void {
  const expire = kept === 'today' ? { expire: times.get_hour_time(server_clock.s_time, DAWN, true) } : {}
  retrv('DataProxy').fresh_tishi({ key, ret: lit ? 1 : 0, up: !!kept, ...expire })
}

/**
 * Sets all dots below a key, each named by what follows it: the owner has reckoned them whole. What a server has lit there
 * for anything else, or on the key itself, goes out.
 */
export function light_below(key: string, dots: Readonly<Record<string, unknown>>): void {
  retrv('DataProxy').clear_tishi(key)
  for (const [name, lit] of Object.entries(dots)) light(`${key}_${name}`, lit)
}

/** She has come to the view: what called her there goes out. */
export function answer_dots(view: string): void {
  for (const rows of brought('seen'))
    for (const [key, views] of Object.entries(rows))
      if ([views].flat().some((name) => name === view)) light(key, false, { kept: true })
}

/** Does a view put it out by opening? Only features that have come are asked. */
export const is_answered = (key: string): boolean => row_of('seen', key) !== undefined

/** Lights the dot of something new, unless that has been done on this page: she may have looked at it since. */
export function light_new(key: string): void {
  if (retrv('DataProxy').get_tishi(key) === undefined) light(key, true)
}
