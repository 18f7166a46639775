import { readable } from '#core/battle/attr/numbers'
import { Tools } from '#core/tools/Tools'

/** What somebody has or gets: in full below `from`, else with word units. Whatever is no amount counts as none. */
export const amount_text = (amount: unknown, from = 1e6): string =>
  readable(Tools.num2str(Math.max(0, Number(amount) || 0), from))

/** The same, with its sign below 0. */
export const signed_text = (amount: number): string => `${amount < 0 ? '−' : ''}${amount_text(Math.abs(amount))}`

/** What there is of what is needed: "1,200/10,000"; alone where there is no limit. */
export const out_of = (has: unknown, need: unknown, from?: number): string =>
  amount_text(has, from) + (need === Infinity ? '' : `/${amount_text(need, from)}`)

/** What is left of a life, in percent. Who lives never reads as fallen. */
export function left_text(now: number, full: number): string {
  const percent = (100 * now) / (full || 1)
  return percent > 0 ? `${Math.max(0.01, percent).toFixed(2)}%` : '0%'
}

const MOST_COUNTED = 99

/** A count in the corner of something, where there is room for two digits. */
export const count_text = (count: number): string => (count > MOST_COUNTED ? `${MOST_COUNTED}+` : String(count))
