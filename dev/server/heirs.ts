import type { LateLines } from '#hero/state/awakening/records'
import { corner } from './World'

/** Change them in place. */
export const heir_skills = corner(
  'heir_skills',
  (): Pick<LateLines, 'heir_skill' | 'unlock_ccs_cfg'> => ({ heir_skill: [], unlock_ccs_cfg: {} }),
)

export const mayflies = corner('mayflies', (): Pick<LateLines, 'mayfly_heros'> => ({ mayfly_heros: [] }))
