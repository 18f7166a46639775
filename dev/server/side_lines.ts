import type { LateLines } from '#hero/state/awakening/records'
import { starting } from './accounts'
import { is_resident } from './others'
import { corner } from './World'

/** The mark of her lamps is told with her skills. */
type SideLines = Pick<LateLines, 'yw_data' | 'all_ycfs' | 'rapt_total'> & { teyin?: number }
type Effects = SideLines['all_ycfs']

/** Costume effects that nobody wears yet. */
const VETERAN: Effects = { 701: 0, 703: 0 }
const TOP: Effects = { 701: 0, 702: 0, 703: 0, 704: 0 }

/** Bonds, costume effects, the sum of her lamps' levels and their mark. Change them in place. */
export const side_lines = corner(
  'side_lines',
  (player): SideLines => ({
    yw_data: {},
    all_ycfs: is_resident(player) ? {} : { ...starting(player, { fresh: {}, veteran: VETERAN, top: TOP }) },
    rapt_total: 0,
  }),
)
