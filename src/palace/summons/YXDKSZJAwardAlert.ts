/*
 * Tells the bought uses one by one, each with its number, what was left of the growth item and
 * what it brought. The numbers are reckoned forward from the counts held before the purchase, not
 * read from the bag, which gives one figure for all rows.
 */
import type { Award } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import { limit_count } from '../state/quick_growth'

interface Grown {
  skill_id: number
  /** Of each use. */
  awards: readonly (readonly Award[])[]
  /** Uses made and growth items held before. */
  basic_skill_count: number
  basic_ltp_count: number
}

/** What the bought uses of a skill have brought. */
export class YXDKSZJAwardAlert extends RunsAlert<Grown> {
  static override readonly S_NAME = 'YXDKSZJAwardAlert'

  protected result({ skill_id: id, awards, basic_skill_count, basic_ltp_count }: Grown): Runs {
    const row = ApiTool.getAPINode('KSCZ', { id })
    const [cost] = Tools.get_award(row?.item_need)
    if (!row || !cost) return { title: Lang.yxd15, runs: [] }
    const paid_in = Tools.get_item_name(cost.type, cost.id)
    // With 3 uses made, 20 items held and a cost of 4, the first row tells use 4 and 16 left, the
    // second use 5 and 12 left.
    const runs = awards.map((brought, place) => ({
      title: Tools.format(Lang.growth_row, place + 1, row.skill_name, basic_skill_count + place + 1, limit_count(row)),
      lines: [Tools.format(Lang.growth_spent, paid_in, cost.num, basic_ltp_count - cost.num * (place + 1))],
      groups: [{ awards: brought }],
    }))
    return { title: Lang.yxd15, runs }
  }
}
