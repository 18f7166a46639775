import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { ActyEvent } from '../Registry'
import { is_rank, welfare_type } from './steps'

/** A run that is a row of ACTWELFARE. One with a view of its own is `{ ...WELFARE, acts, enter }`. */
export const WELFARE: ActyEvent = {
  acts: ({ activity_type }) => activity_type in welfare_type,
  name: ({ activity_type }) => Lang.welfare_name[activity_type],
  tables: ['ACTWELFARE'],
  asks: ({ id }) => [{ t: OZ_NETS.CS_WXACTY_DATA1, id }],
  counts: ({ activity_type }) => (activity_type === welfare_type.spent ? [itemtype.YBAO] : []),
  spent: ({ id }, gold) => retrv('Acty2Proxy').add_welfare_spending(id, gold),

  enter({ id, activity_type }) {
    if (is_rank(activity_type)) {
      fronts.cs_data({ t: OZ_NETS.CS_WXACTY_DATA4, id })
      return
    }
    fronts.pop_view(activity_type === welfare_type.exchange ? 'ActyDHAlert' : 'ActyTYAlert', { id })
    // The server knows best what she has spent.
    fronts.cs_data({ t: OZ_NETS.CS_WXACTY_DATA1, id })
  },

  dot(run) {
    const activities = retrv('Acty2Proxy')
    const steps = activities.acty_list[run.id] ? activities.get_welfare_info(run.id) : []
    return steps.some(({ canget, hasget }) => canget && !hasget)
  },
}
