/*
 * Tracks what a player has claimed from each fund, by table and then by row id. `fund_claim` finds
 * or creates a row's claim, and the listing goes through it, so both see the same resets. Whether
 * a tier's paid side is open is not stored here but read from the purchases of its pack.
 */
import { type FundRow, type FundTable, family_of, fund_rows, get_libao } from '#activity/state/funds/families'
import type { FundLog } from '#core/names/messages/activity'
import { begins_anew } from './calendar'
import type { Visit } from './define'
import { pack_state } from './packs'
import { rows } from './rows'
import { corner } from './World'

type Claims = Record<number, { normal?: number; advance?: number }>

/** By step. */
const claims = corner('funds', (): Partial<Record<FundTable, Claims>> => ({}))

/**
 * Answers the stored object itself, so a caller records a claim by writing into it. The reset
 * comes before the default, so a new run starts with an empty claim.
 */
export function fund_claim(visit: Visit, { act_id, id }: FundRow): Claims[number] {
  const all = claims(visit.player)
  const { table } = family_of(act_id)
  all[table] ??= {}
  const own = all[table]
  if (begins_anew(visit, act_id, `fund ${id}`)) own[id] = {}
  own[id] ??= {}
  return own[id]
}

/** Whoever has bought the tier's pack has its paid side. */
export function is_bought(visit: Visit, row: FundRow): boolean {
  const pack = get_libao(row)
  const event_pack = rows('ACTY146_LIBAO').find(({ id }) => id === pack?.id)
  return !!event_pack && pack_state(visit, event_pack).buy_num > 0
}

/** The first row of each tier that she has bought. */
export function bought_tiers(visit: Visit, table: FundTable): FundRow[] {
  // A Map keeps the last value of a key, so the reversal lets the first row win: rows 1 and 2 of
  // one tier arrive as 2, 1 and leave row 1.
  const first = new Map(
    fund_rows(table)
      .map((row) => [`${row.act_id} ${row.type} ${row.order}`, row])
      .reverse() as [string, FundRow][],
  )
  return [...first.values()].filter((row) => is_bought(visit, row))
}

export const fund_claims = (visit: Visit, table: FundTable): FundLog['getLog'] =>
  fund_rows(table)
    .map((row) => ({ fund_id: row.id, ...fund_claim(visit, row) }))
    .filter(({ normal }) => normal)
