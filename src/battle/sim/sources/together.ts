import { get_teamall_sx } from '../roles/attributes'
import type { Battle, Skill } from '../state'

/** The skill of a whole side strikes with the attack of all its fighters. */
export const together = (b: Battle, skill: Skill): Skill => ({
  ...skill,
  sxinfo: { AD: get_teamall_sx(b, skill.hero_id, 'AD') },
})
