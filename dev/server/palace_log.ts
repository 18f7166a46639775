/** What a palace's log tells of her people. */
import type { PalaceEvent } from '#palace/state/event_lines'
import { full_name, is_child, type Person } from '#palace/state/records'

/** What tells of the married, of consorts at their music, and in their gardens. */
export const LETTER = 207
export const TUNE = 218
export const BLOSSOM = 220
/** What tells of a raid. */
export const RAID = 201
/** More events than anybody reads are forgotten. */
const KEPT = 60

interface Log {
  /** The newest first. */
  events: PalaceEvent[]
  unread: number
  last_id: number
  /** Does it tell of the time before she first read it? */
  has_past: boolean
}

/** A household that nothing has happened in has none. */
export interface Chronicle {
  log?: Log
}

export function log_of(home: Chronicle): Log {
  home.log ??= { events: [], unread: 0, last_id: 0, has_past: false }
  return home.log
}

/** `msg_id` chooses the phrase, whose slots are filled from the fields. */
export function note(home: Chronicle, event: Omit<PalaceEvent, 'a_id'>): void {
  const log = log_of(home)
  log.events = [{ a_id: ++log.last_id, ...event }, ...log.events].slice(0, KEPT)
  log.unread++
}

/** Of somebody who lives here; by default the phrase is filled with her name alone. */
export function tell(home: Chronicle, who: Person, msg_id: number, fields: Partial<PalaceEvent> = {}): void {
  const name = full_name(who)
  const { id, meili, avatar } = who
  note(home, { msg_id, id, meili, avatar, name, str: name, ...(!is_child(who) && { mid: who.mid }), ...fields })
}
