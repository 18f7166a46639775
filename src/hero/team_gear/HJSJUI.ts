/*
 * Describes the level tab to GearLevelUI: its ladder, what a level adds, and the request for one
 * step or for a level picked in HJSJConfirmAlert.
 */
import { get_hj_add } from '#core/battle/power/sources/gear'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GearLevels, GearLevelUI } from '#hero/common/GearLevelUI'
import { type JointPiece, joint_ladder } from '#hero/state/gear/team_gear'

/** The level of a piece of joint gear. */
export class HJSJUI extends GearLevelUI<JointPiece> {
  static override readonly S_NAME: string = 'HJSJUI'

  protected lines(info: JointPiece): GearLevels {
    const { id, level: now, star, yunling } = info
    return {
      ladder: joint_ladder('level', info),
      // Just the level varies here; star and yunling stay those of the piece, so the difference
      // shown comes from the level alone.
      adds: (level) => get_hj_add(id, level, star, yunling),
      request: (level) => ({ t: OZ_NETS.CS_HJ_SJ, heji_id: id, level, num: level - now }),
      one_key: {
        short: Lang.hj19,
        // The alert subtracts this level from the chosen one to get num.
        open: (c_max) => Tools.pop_view('HJSJConfirmAlert', { id, level: now, c_max }),
      },
      preview: Lang.joint_preview,
      top: Lang.xy00025,
      judge: 'server',
    }
  }
}
