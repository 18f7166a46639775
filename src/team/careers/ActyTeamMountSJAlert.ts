/*
 * Fits the common level-up confirmation to mounts: line supplies the growth curve for the mount's
 * id and experience, request the message that asks for the chosen level. A missing id counts as 0
 * in both.
 */
import type { Feeding } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert } from '#ui/growth/HeroSJConfirmAlert'
import { mount_line } from '../state/careers/growth'
import { CAREER_ACT } from '../state/challenge/variants'

/** The level of a mount. */
export class ActyTeamMountSJAlert extends HeroSJConfirmAlert {
  static override readonly S_NAME: string = 'ActyTeamMountSJAlert'

  protected override line(): Feeding {
    const { id = 0, exp } = this.adata
    return mount_line(id, exp)
  }

  protected override request(to_level: number): Request {
    return { t: OZ_NETS.CS_MOUNT_LVUP, mount_id: this.adata.id ?? 0, to_level, act_id: CAREER_ACT }
  }
}
