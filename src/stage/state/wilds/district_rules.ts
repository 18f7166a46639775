/** The districts of the wild domain: what they yield, whom they employ and what that costs. View and server share it. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { lookup } from '#core/tools/lookup'
import { address_of } from '#palace/state/address'
import { is_listed } from '#palace/state/busy'
import type { Person } from '#palace/state/records'

export type District = Row<'HY_DISTRICT'>

/** Districts of this type yield earth marrow and take things in place of silver. */
export const MARROW = 1
const MINUTE = 60

/** A district that is hers. */
export interface HYStageRecord {
  stage: number
  /** Its yield is so many times the usual one, by its officers. */
  rate: number
  /** The server's seconds up to which the yield below is reckoned. */
  time: number
  /** Not collected yet, in so many minutes. */
  outnum: number
  outtime: number
  /** Workers that she has recruited. */
  human_num: number
}

/** A district as the server tells of it: without officers it may name no rate. */
export type SentDistrict = Omit<HYStageRecord, 'rate'> & { rate?: number }

export const new_district = (stage: number, time: number): HYStageRecord => ({
  stage,
  rate: 1,
  time,
  outnum: 0,
  outtime: 0,
  human_num: 1,
})

export const district_row = (id: unknown): District | undefined => ApiTool.getAPINode('HY_DISTRICT', { id: Number(id) })
export const is_marrow = ({ type }: District): boolean => type === MARROW

/** What a district yields a minute without officers. */
export const output_of = (row: District): number => (is_marrow(row) ? row.manpower_ds : row.manpower_gy)

/** What has gathered by now, in whole minutes and no more of them than fit. */
export function gathered(record: HYStageRecord, most: number, now: number): Pick<HYStageRecord, 'outnum' | 'outtime'> {
  const row = district_row(record.stage)
  const passed = Math.max(0, Math.floor((now - record.time) / MINUTE))
  const outtime = Math.max(record.outtime, Math.min(most, record.outtime + passed))
  const outnum = record.outnum + (outtime - record.outtime) * (row ? output_of(row) : 0) * record.rate
  return { outnum, outtime }
}

/** Reckons up to now; the minute that has begun goes on. */
export function settle(record: HYStageRecord, most: number, now: number): void {
  const minutes = Math.max(0, Math.floor((now - record.time) / MINUTE))
  Object.assign(record, gathered(record, most, now))
  record.time += minutes * MINUTE
}

/** What the officers' values are worth, by the types of ASSIGN_COEF. */
const VALUES: readonly ((who: Person) => number | undefined)[] = [
  (who) => who.meili,
  (who) => who.strengthen_level,
  (who) => who.skill_level[0],
  (who) => who.skill_level[1],
  (who) => who.shine_star,
  (who) => who.shine_talent_star,
]

/** By how much an officer raises the yield. */
export const coefficient = (who: Person): number =>
  VALUES.reduce((sum, value_of, place) => {
    const value = Number(value_of(who)) || 0
    const rows = ApiTool.getAPINodes('ASSIGN_COEF', { type: place + 1 })
    return sum + (rows?.findLast((row) => row.value <= value)?.up ?? 0)
  }, 0)

/** What the officers make of a district's yield. Rounded, so that their order changes nothing. */
export const rate_of = (officers: readonly Person[]): number =>
  Math.round(100 * officers.reduce((sum, who) => sum + coefficient(who), 1)) / 100

/** Who serves in a district. */
export const officers_in = <T extends Person>(people: readonly T[], district: number): T[] =>
  people.filter((who) => Number(who.hy_state) === district)

/** How requests name officers. */
export const officer_ids = (people: readonly Person[]): string =>
  people.map((who) => address_of(who, 'dispatch').id).join('|')

/** What CS_HY_ASSIGN asks for: those it names are sent beside the others, or in their place; or they come home. */
export enum order {
  add = 1,
  replace,
  recall,
  recall_all,
}

const SLOTS = 16
const numbers = (joined: unknown): number[] => String(joined).split('#').map(Number)

/** What opens each place for an officer: workers, or the price of one more. */
export function slot_conditions(row: District): number[] {
  const [usual] = ApiTool.getAPI('ASSIGN_NUM')
  const own = ApiTool.getAPINode('ASSIGN_NUM', { stage_id: row.id })
  return numbers(is_marrow(row) ? own?.unlock_cost : usual?.manpower).slice(0, SLOTS)
}

/** The places that are open: by workers, or those that she has bought. */
export const open_slots = (row: District, workers: number, bought = 0): number =>
  is_marrow(row) ? bought : slot_conditions(row).filter((need) => need <= workers).length

/** The price of so many more workers. */
export function recruit_cost(district: number, workers: number, count: number): number {
  const rows = ApiTool.getAPINodes('HY_LABOR_COST', { stage_id: district }) ?? []
  const price = (at: number): number => (rows.findLast((row) => row.manpower_min <= at) ?? rows[0])?.cost ?? 0
  return Array.from({ length: count }, (_, step) => price(workers + step)).reduce((sum, each) => sum + each, 0)
}

/** So many workers are recruited at once, but only from this VIP level on. */
export const TEN = 10
export const TEN_FROM = 1

/** Local produce: what the districts yield in some hours, at once. */
export const PRODUCE = 9732

/** Marrow is only found by those of this blood line. */
export const FINDERS = 153

/** Who could serve in a district, as long as nothing keeps her: the grown-ups of its own palace. */
export const may_serve = (who: Person, row: District): boolean =>
  who.palace_id === row.stage_id1 && is_listed(who) && (!is_marrow(row) || lookup.get_fz_whq(who) === FINDERS)
