/*
 * Opens a pop-up with a suit's figure, whose glow follows the summed levels of its skills. The
 * parameter gives the skills' ids, the proxy their levels, and `SpaceEffectYLUI` draws the result.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './SpaceEffectYL.skin.xml'
import { SpaceEffectYLUI } from './SpaceEffectYLUI'

interface SuitEffectParam {
  /** The skills' ids, joined by "|". */
  skill_id: string
  suit_id: Id
  open?: boolean
}

/** What the skills of a suit of space make of its looks. */
export class SpaceEffectYL extends popup(skin)<SuitEffectParam> {
  static override readonly S_NAME: string = 'SpaceEffectYL'
  /**
   * `CLOTHSPACESHOW`, read below for the highest level, comes in through the widget's own needs.
   */
  static override readonly oz_support = () => ['api.CLOTHSPACESKILL', ...SpaceEffectYLUI.NEEDS]

  override init_view_by_type(): void {
    const { skill_id, suit_id, open = true } = this.adata
    const ids = String(skill_id).split('|')
    const levels = retrv('ClothesProxy').space_skill_cd[suit_id]
    // A skill with no level recorded counts as 1.
    const level_of = (id = ''): number => Number(levels?.[id]) || 1
    const names = ids.map((id) => ApiTool.getAPINode('CLOTHSPACESKILL', { skill_id: id, level: 1 })?.name ?? '')
    // With levels 3 and none for two skills, this is 3 + 1 = 4. A suit with no record at all gets
    // 0.
    const lv = levels ? ids.reduce((sum, id) => sum + level_of(id), 0) : 0
    this.effect.set_data({ lv, suit_id: Number(suit_id), name: names.join('&') + Lang.spaceweapon83, open })
    // Takes the table's last row as the highest level; once that is reached there is no tip.
    this.tip_b.present = open && lv < (ApiTool.getAPI('CLOTHSPACESHOW').at(-1)?.level ?? 0)
    this.oz_evter(this.tip_b, 'touchTap', () => {
      const line = (what: string, id = ''): string => Tools.format(Lang.spaceweapon85, what, level_of(id))
      const flow = levels ? [line(Lang.space40, ids[0]), line(Lang.space41, ids[1])].join('\n') : ''
      Tools.show_tip(this.tip_b, { type: 'text', flow })
    })
  }
}
