import { type FundRow, type FundTable, family_of, get_libao } from '#activity/state/funds/families'
import type { FundLog } from '#core/names/messages/activity'
import type { Moment } from './daily'
import { pack_state } from './packs'
import { by_rules, rows } from './rows'
import { corner } from './World'

type Claims = Record<number, { normal?: number; advance?: number }>

/** By step. */
const claims = corner('funds', (): Record<FundTable, Claims> => ({ ACTFUND: {}, SSFUND: {} }))

export function fund_claim({ player }: Moment, { act_id, id }: FundRow): Claims[number] {
  const own = claims(player)[family_of(act_id).table]
  own[id] ??= {}
  return own[id]
}

/** Whoever has bought the tier's pack has its paid side. */
export function is_bought(at: Moment, row: FundRow): boolean {
  const pack = by_rules(() => get_libao(row))
  const event_pack = rows('ACTY146_LIBAO').find(({ id }) => id === pack?.id)
  return !!event_pack && pack_state(at, event_pack).buy_num > 0
}

/** The first row of each tier that she has bought. */
export function bought_tiers(at: Moment, table: FundTable): FundRow[] {
  const first = new Map(
    rows(table)
      .map((row) => [`${row.type} ${row.order}`, row])
      .reverse() as [string, FundRow][],
  )
  return [...first.values()].filter((row) => is_bought(at, row))
}

export const fund_claims = ({ player }: Moment, table: FundTable): FundLog['getLog'] =>
  Object.entries(claims(player)[table]).map(([id, claim]) => ({ fund_id: Number(id), ...claim }))
