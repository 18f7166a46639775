/*
 * Shows how the suit in shown_space_suit glows at the stage picked in a list, and whether its
 * skill levels reach that far. One function, draw, reads the selected stage and updates both the
 * effect and the line of text below, so the two agree.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { SpaceEffectYLUI } from '../common/SpaceEffectYLUI'
import skin from './TYEFAlert.skin.xml'

/** The glow of her suit of space at each of its stages. */
export class TYEFAlert extends popup(skin) {
  static override readonly oz_support = () => SpaceEffectYLUI.NEEDS

  override init_view_by_type(): void {
    const { shown_space_suit: suit_id } = retrv('ClothesProxy')
    const stages = ApiTool.getAPI('CLOTHSPACESHOW')
    const name = retrv('ClothesProxy').get_suit_skill_byid(suit_id)?.name ?? ''
    const reached = retrv('ClothesProxy').get_suit_skill_levels(suit_id)
    const draw = (): void => {
      // Without a selected stage, level 1 is shown.
      const lv = stages[this.stage_ui.selectedIndex]?.level ?? 1
      this.effect.set_data({ lv, suit_id, name })
      this.need_t.text = reached >= lv ? Lang.h0220 : Tools.format(Lang.glow_from, lv)
    }
    this.stage_ui.set_list({ data: stages.map(({ id }) => ({ txt: Tools.format(Lang.glow_stage, id) })) }, draw)
    // The first picture must not wait for a tap on a stage.
    draw()
  }
}
