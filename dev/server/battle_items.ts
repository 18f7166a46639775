/** Things that she brings to the battles of a challenge's rooms, or to its duels. */

import { item } from '#core/growth/cost'
import { type Held, type KeptRun, per_run } from './calendar'
import type { Visit } from './define'
import { take } from './give'
import { rows } from './rows'

/** Of ACTZUDUIEQUIP; any other is for duels. */
const ROOM = 1

/** By item: 1 for the next battle, more for all that follow. */
const chosen = per_run('battle_items', (): Record<string, number> => ({}))

/** Can it be brought to any battle? */
export const is_battle_item = (id: number): boolean => rows('ACTZUDUIEQUIP').some(({ item_id }) => item_id === id)

export function choose_item(run: Held, id: number, use: number): void {
  chosen(run)[id] = use
}

/** Those for rooms, or for duels. */
export function brought(run: KeptRun, to: 'room' | 'duel'): Record<string, number> {
  const fit = rows('ACTZUDUIEQUIP').filter(({ battle_type }) => (battle_type === ROOM) === (to === 'room'))
  return Object.fromEntries(fit.map(({ item_id }) => [item_id, chosen(run)[item_id] ?? 0]))
}

/** A battle is over: one of each is used up. Answers which she really had. */
export function use_up(visit: Visit, run: Held, to: 'room' | 'duel'): number[] {
  const used = Object.entries(brought(run, to)).filter(([, use]) => use > 0)
  return used.flatMap(([id, use]) => {
    if (use === 1) chosen(run)[id] = 0
    return take(visit, item(id)) ? Number(id) : []
  })
}
