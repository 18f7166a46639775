import { get_hj_add } from '#core/battle/power/sources/gear'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Shown } from '#hero/common/CultivateAlert'
import { type GearLevels, GearLevelUI } from '#hero/common/GearLevelUI'
import { type JointPiece, joint_ladder, link_cap } from '#hero/state/gear/team_gear'

/** The level shown is that of the link; `own` is the piece's. */
interface Linked extends JointPiece {
  own: number
}

/** The spirit link of a piece of joint gear, which strengthens all that its level gives. */
export class HJYLUI extends GearLevelUI<Linked> {
  static override readonly S_NAME: string = 'HJYLUI'

  override fresh_pop(shown?: Shown<JointPiece>): void {
    if (shown) super.fresh_pop({ ...shown, info: { ...shown.info, level: shown.info.yunling, own: shown.info.level } })
  }

  protected lines(info: Linked): GearLevels {
    const { id, star, own } = info
    return {
      ladder: joint_ladder('yunling', info),
      adds: (link) => get_hj_add(id, own, star, link),
      request: (level) => ({ t: OZ_NETS.CS_HJ_YLSJ, heji_id: id, level }),
      gate: { cap: link_cap(info), text: Lang.joint_link_held, judge: 'server' },
      one_key: {},
      preview: Lang.hj48,
      top: Lang.xy00025,
      judge: 'server',
    }
  }
}
