/*
 * Shows one piece of joint gear with its tabs, title, picture and reset buttons, through the frame
 * of CultivateAlert. The opener's data gives the id; the getters for info and type look up the
 * record in HeroProxy on each read, so what is drawn follows the proxy and not the object passed
 * in. A piece without a record is always a preview.
 */
import { retrv } from '#core/facade/proxies'
import { gem_ui_name, jqpy } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ActionData } from '#hero/common/ActionRender'
import { CultivateAlert, type CultivateLook } from '#hero/common/CultivateAlert'
import { type JointPiece, joint_ladder, new_joint_piece } from '#hero/state/gear/team_gear'
import { TOP_STAR } from '#hero/state/gear/wearing'
import { HJJXUI } from './HJJXUI'
import { HJSJUI } from './HJSJUI'
import { HJSXUI } from './HJSXUI'
import { HJYLUI } from './HJYLUI'

const { sj, sx, jx, yl } = gem_ui_name

/** A piece of joint gear: raised while it is hers, else previewed. Openers may know no more than its id. */
export class HJPYScreen extends CultivateAlert<Pick<JointPiece, 'id'> & Partial<JointPiece>> {
  static override readonly S_NAME = 'HJPYScreen'
  static override readonly oz_support = () => ['api.HJYLLVLOCK']

  /** Her own record; of one that she lacks, a copy at its top. */
  protected override get info(): JointPiece {
    const { id } = super.info
    const own = retrv('HeroProxy').hj_infos[id]
    // Asked for as a preview, even an owned piece skips its record and is shown at its top.
    if (own && super.type !== jqpy.yl) return own
    // An id that HJMAIN lacks still gives a piece, of quality 0.
    const piece = new_joint_piece(ApiTool.getAPINode('HJMAIN', { id }) ?? { id, quality: 0 })
    // The raised stars go into a new object, so showing a preview writes nothing to her record.
    // Level and yunling stay as new_joint_piece sets them.
    return { ...piece, star: TOP_STAR, talent_star: joint_ladder('talent_star', piece).top }
  }

  protected override get type(): jqpy {
    // Without a record the type falls back to preview whatever the opener asked, which also hides
    // the reset buttons in look.
    return retrv('HeroProxy').hj_infos[super.info.id] ? super.type : jqpy.yl
  }

  override init_view_by_type(): void {
    this.back_ui.add_sm_btn(sm_type.heji)
    super.init_view_by_type()
  }

  /**
   * The keys are the tab types listed in look; a tab added there needs its maker here.
   */
  protected makers() {
    return {
      [sj]: () => new HJSJUI(),
      [sx]: () => new HJSXUI(),
      [jx]: () => new HJJXUI(),
      [yl]: () => new HJYLUI(),
    }
  }

  protected look(): CultivateLook {
    const { type } = this
    const { id, quality } = this.info
    const { name = '', talent = 0 } = ApiTool.getAPINode('HJMAIN', { id }) ?? {}
    return {
      title: type === jqpy.yl ? Lang.hj02 : Lang.hj16,
      name,
      note: `${Lang.zizhi} ${talent}`,
      quality,
      picture: Tools.get_item_res(itemtype.HJ, id),
      top_star: TOP_STAR,
      tabs: [
        { type: sj, txt: Lang.xinwu008 },
        { type: sx, txt: Lang.stary09 },
        { type: jx, txt: Lang.scfy025 },
        { type: yl, txt: Lang.hj48 },
      ],
      actions: type === jqpy.py ? this.resets(name) : [],
    }
  }

  /**
   * A reset is offered where there is something to undo: at level 1 with a yunling of 0 the list
   * is empty, at level 5 with a yunling of 3 it has both.
   */
  private resets(name: string): ActionData[] {
    const { id: heji_id, level, yunling } = this.info
    const reset = (place: number, request: Request): ActionData => ({
      label: Lang.joint_resets[place],
      // The same place picks the button's label and the word in the question, 0 for the level and
      // 1 for the link, so both arrays must keep that order.
      act: () => Tools.ask_first(Tools.format(Lang.joint_reset, name, [Lang.dji, Lang.hj48][place]), request),
    })
    return [
      ...(level > 1 ? [reset(0, { t: OZ_NETS.CS_HJ_CZ, heji_id })] : []),
      ...(yunling ? [reset(1, { t: OZ_NETS.CS_HJ_YLCZ, heji_id })] : []),
    ]
  }
}
