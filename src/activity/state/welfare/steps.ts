import { OZ_COMMON } from '#core/names/common'
import type { Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { times } from '#core/tools/times'
import type { ActyTimeItem } from '../entry'

/** What a welfare run counts: its `activity_type`, and the `type` of its row. */
export enum welfare_type {
  paid = 1,
  spent = 2,
  single_payment = 3,
  logins = 4,
  vip = 5,
  paid_again = 6,
  level = 7,
  exchange = 8,
  cat = 9,
  paying_days = 10,
  paying_rank = 11,
  spending_rank = 12,
  paid_on_day = 13,
}

export const is_rank = (type: welfare_type): boolean =>
  type === welfare_type.paying_rank || type === welfare_type.spending_rank

/** How she stands in one run. */
export interface ActyRecord {
  /** Step > how often she has claimed it. */
  record: Record<string, number>
  total: {
    pay_total?: number
    pay_record?: { num: number; time: number }[]
    /** By `times.date_of`. */
    pay_day?: Record<string, number>
    use_total?: number
    today_lq?: number
    /** By step: when the price that she has paid for it comes back. */
    returns?: Record<string, number>
  }
}

/** What else the steps ask of her. */
interface Claimant {
  level: number
  vip: number
  /** The server's time zone, in hours. */
  zone: number
  owned(thing: AwardEntry): number
}

export interface WelfareStep {
  /** Schedule id. */
  id: string
  step_id: number
  type: welfare_type
  /** As in the table: "need;second", "tab&vip!cost", "vip!cost:list price" or "first rank:last rank". */
  step: string
  award: AwardEntry[]
  cost: AwardEntry[]
  /** How often it may be claimed, and has been. */
  number: number
  cishu: number
  now: number
  need: number
  /** The VIP level that a step with a cost asks for. */
  vip: number
  hasget: boolean
  canget: boolean
  /** The battle in the wilds that opens it. */
  hy_exchange: number
}

type Run = Pick<ActyTimeItem, 'id' | 'startTime'>

/** The highest step that she has claimed. */
const get_max_lq = ({ record }: ActyRecord): number => Math.max(0, ...Object.keys(record).map(Number))

/** How far she has come with a step of these two numbers, and how far she must. */
function measure(type: welfare_type, [need = 0, second = 0]: number[], run: Run, own: ActyRecord, her: Claimant) {
  const { pay_total = 0, pay_record = [], pay_day = {}, use_total = 0, today_lq } = own.total
  if (type === welfare_type.paying_days) return { now: Object.keys(pay_day).length, need: second }
  const progress: { [type in welfare_type]?: () => number } = {
    [welfare_type.paid]: () => pay_total,
    [welfare_type.paid_again]: () => pay_total,
    [welfare_type.spent]: () => use_total,
    [welfare_type.single_payment]: () => (pay_record.some(({ num }) => num === need) ? need : 0),
    [welfare_type.logins]: () => get_max_lq(own) + Number(today_lq !== 1),
    [welfare_type.vip]: () => her.vip,
    [welfare_type.level]: () => her.level,
    [welfare_type.paid_on_day]: () =>
      pay_day[times.date_of(run.startTime + (second - 1) * OZ_COMMON.TIMESTAMP_DAY, her.zone)] ?? 0,
  }
  return { now: progress[type]?.() ?? -1, need }
}

/** The steps of a run, for view, red dot and server. */
export function steps_of(row: Row<'ACTWELFARE'>, run: Run, own: ActyRecord, her: Claimant): WelfareStep[] {
  const { type } = row
  const parts = (cell: unknown): string[] => String(cell ?? '').split('|')
  return parts(row.step).map((step, place) => {
    const [head = '', price] = step.replace(/^\d+&|:.*/g, '').split('!')
    const cost = awards.get_award(price, ';')
    const vip = price ? Number(head) : 0
    const number = Number(parts(row.number)[place]) || 1
    const cishu = own.record[place + 1] ?? 0
    const { now, need } = measure(type, head.split(';').map(Number), run, own, her)
    const traded = type === welfare_type.exchange || type === welfare_type.cat
    const reached = traded ? cost.every((thing) => her.owned(thing) >= thing.num) : now >= need
    return {
      id: run.id,
      step_id: place + 1,
      type,
      step,
      cost,
      number,
      cishu,
      now,
      need,
      vip,
      award: awards.get_award(parts(row.award)[place], ';'),
      hy_exchange: Number(parts(row.hy_exchange)[place]) || 0,
      hasget: cishu >= number,
      canget: reached && her.vip >= vip,
    }
  })
}

/** The tab of an exchange's step. */
export const tab_of = ({ step }: WelfareStep): number => Number(/^(\d+)&/.exec(step)?.[1] ?? 0)

const behind_colon = ({ step }: WelfareStep): number => Number(step.split(':')[1])
/** The last rank that a ranking's step is for. */
export const last_rank = behind_colon
/** What a pack would cost without its discount. */
export const list_price = behind_colon
