import { Tools } from '#core/tools/Tools'

/** Digits of a whole number stand in threes. */
const grouped = (text: string): string => text.replace(/\B(?=(?:\d{3})+(?!\d))/g, ',')

/** What somebody has or gets: in full below `from`, else with word units. Whatever is no amount counts as none. */
export const amount_text = (amount: unknown, from = 1e6): string =>
  grouped(Tools.num2str(Math.max(0, Number(amount) || 0), from))
