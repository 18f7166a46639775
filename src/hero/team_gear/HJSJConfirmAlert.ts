/*
 * Supplies the shared level picker with the ladder of one piece and the request that raises it to
 * the chosen level.
 */
import type { Ladder } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { joint_ladder } from '#hero/state/gear/team_gear'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

/** The player picks the level of a piece of joint gear. */
export class HJSJConfirmAlert extends HeroSJConfirmAlert<LevelChoice & { id: number }> {
  static override readonly S_NAME: string = 'HJSJConfirmAlert'

  protected override line(): Ladder {
    // The opener passes an id and no quality, so 0 fills the field that joint_ladder takes.
    return joint_ladder('level', { id: this.adata.id, quality: 0 })
  }

  protected override request(level: number): Request {
    const { id: heji_id, level: now } = this.adata
    // From level 3 to level 8 the request carries level 8 and num 5.
    return { t: OZ_NETS.CS_HJ_SJ, heji_id, level, num: level - now }
  }
}
