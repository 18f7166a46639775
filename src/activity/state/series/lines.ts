import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { ActyTimeItem } from '../entry'

/** The acts of the series; each has the next nine for its parts. */
export const SERIES: readonly number[] = [18_000, 20_000, 300_000, 300_010]
const GREAT: readonly number[] = [300_000, 300_010]
/** An earned draw of the great series' wheel waits. */
export const WHEEL_DOT = event_dot('xl', 'lq')
/** It counts and sells by requests of its own. */
const FIRST = 18_000

/** What stands behind the act of a series: its lines of tasks, its gift days and its shop. */
export enum part {
  fund = 1, // of the first series a line of its own
  points = 2, // of daily tasks
  gifts = 3,
  bosses = 4,
  shop = 5,
  payments = 6,
  paid_side = 7,
  logins = 8,
}

/** Bosses of events whose challenges are counted, by the first number of a task's value. */
export const BOSSES: readonly (number | undefined)[] = [
  undefined,
  187,
  156,
  155,
  undefined,
  undefined,
  undefined,
  183,
  193,
]

export const series_of = (act: Id): number | undefined =>
  SERIES.find((first) => Number(act) >= first && Number(act) < first + 10)

/** The schedule id that a part of that run usually has. */
export const line_of = (series: Id, kind: part): number => Number(series) + 100 * kind

/** Which part usually has that schedule id. */
export const kind_of = (line: Id): part => Math.floor(Number(line) / 100) % 10

const first = {
  main: OZ_NETS.CS_ACTYXL_MAIN,
  claim: OZ_NETS.CS_ACTYXL_LQ,
  packs: OZ_NETS.CS_ACTYXL_LB,
  shop: OZ_NETS.CS_ACTYXL_SHOP,
  buy: OZ_NETS.CS_ACTYXL_DH,
} as const
const later = {
  main: OZ_NETS.CS_ACTYDJ_MAIN,
  claim: OZ_NETS.CS_ACTYDJ_LQ,
  packs: OZ_NETS.CS_ACTYDJ_LB,
  shop: OZ_NETS.CS_ACTYDJ_SHOP,
  buy: OZ_NETS.CS_ACTYDJ_DH,
} as const

export const has_fund = (act: Id): boolean => series_of(act) !== FIRST
export const requests_of = (act: Id): typeof first | typeof later => (has_fund(act) ? later : first)

/** The great series have gift days and a screen; the others open in a window. */
export const has_days = (act: Id): boolean => GREAT.includes(Number(act))

/** Asks how far she has come. The great ones are asked for by their act. */
export const main_of = ({ id, act_id }: Pick<ActyTimeItem, 'id' | 'act_id'>) => ({
  t: requests_of(act_id).main,
  act_open_id: has_days(act_id) ? Number(act_id) : id,
})

export const tasks_of = (line: number): readonly Row<'LABOURAWARD'>[] =>
  ApiTool.getAPINodes('LABOURAWARD', { act_open_id: line }) ?? []

/** "3#5": five times of the third kind. "5": five. */
export function aim_of(value: Cell): { subject: number; need: number } {
  const [subject = 0, need] = String(value).split('#').map(Number)
  return need === undefined ? { subject: 0, need: subject } : { subject, need }
}
