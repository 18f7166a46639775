/*
 * Fits the common level-up confirmation to careers: line supplies the growth curve for the
 * career's id and experience. request names the target need_level, where the message for mounts
 * has to_level. A missing id counts as 0.
 */
import type { Feeding } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert } from '#ui/growth/HeroSJConfirmAlert'
import { career_line } from '../state/careers/growth'
import { CAREER_ACT } from '../state/challenge/variants'

/** The level of a career. */
export class ActyTeamRoleSJAlert extends HeroSJConfirmAlert {
  static override readonly S_NAME: string = 'ActyTeamRoleSJAlert'

  protected override line(): Feeding {
    const { id = 0, exp } = this.adata
    return career_line(id, exp)
  }

  protected override request(need_level: number): Request {
    return { t: OZ_NETS.CS_ZDTZ_CAREER_UP, career_id: this.adata.id ?? 0, need_level, act_id: CAREER_ACT }
  }
}
