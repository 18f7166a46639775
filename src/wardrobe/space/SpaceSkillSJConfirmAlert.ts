/*
 * Gives the shared level popup what is particular to a suit's skill: the ladder for its skill_id
 * and the request that raises it. SpaceSkillQHAlert opens it by name and supplies suit_id,
 * skill_id, level and c_max.
 */
import type { Ladder } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { skill_levels } from '../state/space_growth'

interface SkillChoice extends LevelChoice {
  suit_id: Id
  skill_id: string
}

/** The level of a suit's skill. */
export class SpaceSkillSJConfirmAlert extends HeroSJConfirmAlert<SkillChoice> {
  /**
   * Must match the name that SpaceSkillQHAlert passes to pop_view.
   */
  static override readonly S_NAME: string = 'SpaceSkillSJConfirmAlert'
  protected override readonly closed_by_reply = true

  protected override line(): Ladder {
    return skill_levels(this.adata.skill_id)
  }

  protected override request(level: number): Request {
    const { suit_id, skill_id } = this.adata
    return { t: OZ_NETS.CS_SPACESKILL_LVUP, suit_id, skill_id, level }
  }
}
