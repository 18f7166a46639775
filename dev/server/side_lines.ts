import type { LateLines } from '#hero/state/awakening/records'
import { corner } from './World'

/** Bonds, costume effects and the sum of her lamps' levels. Change them in place. */
export const side_lines = corner(
  'side_lines',
  (): Pick<LateLines, 'yw_data' | 'all_ycfs' | 'rapt_total'> => ({ yw_data: {}, all_ycfs: {}, rapt_total: 0 }),
)
