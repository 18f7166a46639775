import { readable } from '#core/battle/attr/numbers'
import { Tools } from '#core/tools/Tools'

/** What somebody has or gets: in full below `from`, else with word units. Whatever is no amount counts as none. */
export const amount_text = (amount: unknown, from = 1e6): string =>
  readable(Tools.num2str(Math.max(0, Number(amount) || 0), from))
