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
