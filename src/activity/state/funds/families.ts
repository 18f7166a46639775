import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { is_contained } from '#festival/state/blood/acts'
import { fund_dot } from '#stage/state/side_stories'
import { is_loaded } from '../loaded'

export type FundTable = 'ACTFUND' | 'SSFUND' | 'BLOODFUND'
export type FundRow = Row<'ACTFUND' | 'SSFUND'> | (Row<'BLOODFUND'> & { type: typeof BLOOD_KIND })

/** Funds that share a table, an act and a way to claim. */
interface Family {
  act_id: number
  table: FundTable
  /** Claims its steps. */
  t:
    | typeof OZ_NETS.CS_JIJIN_LQ
    | typeof OZ_NETS.CS_JQ_JJLQ
    | typeof OZ_NETS.CS_BLOODJIJIN_LQ
    | typeof OZ_NETS.CS_139_JIJIN_LQ
  /** The red dot of a kind; that of a tier has its number behind. */
  dot(type: number): string
}

export const LONG_TERM = 0
export const RECOMMENDED = 179
export const STORY = 118
/** The long-term funds have no run: their row in the list. */
export const FUND_ROW = '102'

/** Blood lines have one kind of progress, their points. */
export const BLOOD_KIND = 114

const of_blood_line = (act_id: number): Family => ({
  act_id,
  table: 'BLOODFUND',
  t: is_contained(act_id) ? OZ_NETS.CS_139_JIJIN_LQ : OZ_NETS.CS_BLOODJIJIN_LQ,
  dot: () => event_dot(act_id, 'jijin'),
})

const FAMILIES: readonly Family[] = [
  {
    act_id: LONG_TERM,
    table: 'ACTFUND',
    t: OZ_NETS.CS_JIJIN_LQ,
    dot: (type) => `acty_changqi_${FUND_ROW}_${type}`,
  },
  {
    act_id: RECOMMENDED,
    table: 'ACTFUND',
    t: OZ_NETS.CS_JIJIN_LQ,
    dot: (type) => `acty_tuijian_${RECOMMENDED}_${type}`,
  },
  { act_id: STORY, table: 'SSFUND', t: OZ_NETS.CS_JQ_JJLQ, dot: fund_dot },
]

/** Whatever activity of the blood lines the table has steps for. */
export const blood_funds = (): number[] => [...new Set(ApiTool.getAPI('BLOODFUND').map(({ act_id }) => act_id))]

/** Those whose steps have been loaded. */
export const loaded_families = (): Family[] => [
  ...FAMILIES.filter(({ table }) => is_loaded(table)),
  ...(is_loaded('BLOODFUND') ? blood_funds().map(of_blood_line) : []),
]

export function family_of(act_id: Id): Family {
  const act = Number(act_id)
  const family = FAMILIES.find((each) => each.act_id === act)
  if (family) return family
  if (!blood_funds().includes(act)) throw new Error(`Act ${act_id} has no funds`)
  return of_blood_line(act)
}

/** All steps of a table. */
export const fund_rows = (table: FundTable): readonly FundRow[] =>
  table === 'BLOODFUND' ? ApiTool.getAPI(table).map((row) => ({ ...row, type: BLOOD_KIND })) : ApiTool.getAPI(table)

/** The steps of an act, of a kind of progress, or of one tier. */
export const get_fund_apis = (act_id: number, match: { type?: number; order?: number } = {}): readonly FundRow[] =>
  fund_rows(family_of(act_id).table).filter(
    (row) =>
      row.act_id === act_id &&
      (match.type === undefined || row.type === match.type) &&
      (match.order === undefined || row.order === match.order),
  )

/** Progress that can be counted no more. */
const NO_TAB = 2

export const kinds_of = (act_id: number): number[] =>
  [...new Set(get_fund_apis(act_id).map(({ type }) => type))].filter((type) => type !== NO_TAB)

export const tiers_of = (act_id: number, type: number): number[] => [
  ...new Set(get_fund_apis(act_id, { type }).map(({ order }) => order)),
]

/** The gift pack that opens the paid side of a tier. */
export function get_libao(row: FundRow): Row<'LIBAO'> | undefined {
  if (row.type === BLOOD_KIND && 'limit_libao_name' in row)
    return ApiTool.getAPINode('LIBAO', { name: row.limit_libao_name })
  if ('limit_libao_name' in row) return ApiTool.getAPINode('LIBAO', { id: Number(row.limit_libao_name) })
  const { type, order } = row
  const name = ApiTool.getAPINode('FUNDPAY', { type, order })?.id
  return name === undefined ? undefined : ApiTool.getAPINode('LIBAO', { name })
}
