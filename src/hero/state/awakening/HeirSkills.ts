import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { lists } from '#core/tools/lists'
import { shaped_all } from '../shaped'
import { type HeirSkillRecord, type LateLines, new_heir_skill } from './records'

/** Skills that heirlooms pass on, and the slots that heroes have for them. */
export class HeirSkills {
  /** By type. */
  heir_skill: Record<string, HeirSkillRecord> = keyed()
  /** Kind of hero > the highest slot that was bought. */
  unlock_ccs_cfg: Record<string, number> = keyed()

  init_heir_skills({ heir_skill, unlock_ccs_cfg }: Partial<LateLines>): void {
    if (heir_skill) this.heir_skill = lists.arr2obj(shaped_all(new_heir_skill, heir_skill), 'type')
    if (unlock_ccs_cfg) this.unlock_ccs_cfg = keyed(lists.int_obj(unlock_ccs_cfg))
  }

  get heir_skill_arr(): HeirSkillRecord[] {
    return Object.values(this.heir_skill)
  }
  /** Is one of them on no hero? */
  get has_ccskill(): boolean {
    return this.get_ccskill_by_mid(0).length > 0
  }
  /** Those of a hero, or with 0 the free ones. */
  get_ccskill_by_mid(mid: Id): HeirSkillRecord[] {
    return this.heir_skill_arr.filter((skill) => skill.mid === Number(mid))
  }
}
