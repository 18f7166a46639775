import type { Award } from '#core/names/messages/fields'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { is_ready, type Standing } from '#core/tools/claims'
import type { Visit } from './define'
import { give } from './give'

/** A task or a rung of a ladder, with how far she has come: mostly `now: deeds(...)`. */
export type ClaimRow = Omit<Standing, 'done'> & { id: number; award: Cell }

export interface Claimed {
  /** `early`: not reached, or nothing at all is ready. `bad`: there is no such row. */
  outcome: 'done' | 'twice' | 'early' | 'bad'
  ids: number[]
  awards: Award[]
}

/** Why nothing can be claimed of the rows that she has asked for. */
function refusal(asked: readonly ClaimRow[], claimed: readonly number[], id?: Cell): Claimed['outcome'] {
  if (id === undefined) return 'early'
  if (!asked.length) return 'bad'
  return claimed.includes(Number(id)) ? 'twice' : 'early'
}

/**
 * Gives her the award of the row `id`, or without one those of all rows that are ready, and notes them in `claimed`.
 * `id` may come straight from a request; `manner` is that of `give`.
 */
export function claim(visit: Visit, rows: readonly ClaimRow[], claimed: number[], id?: Cell, manner?: 'add'): Claimed {
  const asked = id === undefined ? rows : rows.filter((row) => String(row.id) === String(id))
  const ready = asked.filter((row) => is_ready({ ...row, done: claimed.includes(row.id) }))
  const ids = ready.map((row) => row.id)
  if (!ids.length) return { outcome: refusal(asked, claimed, id), ids, awards: [] }
  claimed.push(...ids)
  const things = awards.costhb(ready.flatMap(({ award }) => awards.get_award(award)))
  return { outcome: 'done', ids, awards: give(visit, things, manner) }
}
