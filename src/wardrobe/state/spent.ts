import { type Cost, item, type Price, sum } from '#core/growth/cost'
import type { Id } from '#core/Main'
import type { Award } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'

/** The ways in which replies of the wardrobe name what was paid. */
export interface Paid {
  /** Counts of the item that the request is known to take. */
  need?: Id
  costNum?: Id
  cost_item_id?: Id
  cost_item_num?: Id
  cost_id?: Id
  cost_num?: Id
  /** An award text, or what it stands for. */
  cost?: string | readonly Award[]
  /** Item > count. */
  use_item?: Readonly<Record<string, Id>>
}

const counted = (id: Id | undefined, num: Id | undefined): Price => (id ? [item(id, Number(num) || 0)] : undefined)

/** What a reply says was paid, for `check_xh`. */
export const spent = (paid: Paid, taken?: Id): Cost =>
  sum(
    counted(taken, paid.need ?? paid.costNum),
    counted(paid.cost_item_id, paid.cost_item_num),
    counted(paid.cost_id, paid.cost_num),
    awards.arr2cost(paid.cost),
    ...Object.entries(paid.use_item ?? {}).map(([id, num]) => counted(id, num)),
  )
