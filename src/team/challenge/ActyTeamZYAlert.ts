/*
 * Shows one tab for each ACTZUDUITYPE row of the current act_open_id, and under the tabs the three
 * skill texts of the selected row. The rows are read once, when the popup is built; both the tabs
 * and draw go by their place in that list.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './ActyTeamZYAlert.skin.xml'

const GREEN_AND_RED = [colors.green, colors.red]

/** The kinds of heroes, or the six paths, with their skills in a challenge's battles. */
export class ActyTeamZYAlert extends popup(skin)<{ act_open_id: number }> {
  static override readonly oz_support = () => ['api.ACTZUDUITYPE']

  private readonly kinds =
    ApiTool.getAPINodes('ACTZUDUITYPE', { act_open_id: retrv('ActyTeamProxy').act_open_id }) ?? []

  override init_view_by_type(): void {
    this.hint_t.text = Lang.zdtz013.join('：')
    this.tip_t.text = Lang.zdtz014.join('：')
    // The name of the hero wins; a row whose hero_id has no entry in Lang.ldteam06 is named by its
    // type instead.
    const data = this.kinds.map(({ hero_id, type }, place) => ({
      txt: Lang.ldteam06[hero_id] ?? Lang.zdtz16[Number(type)],
      type: place,
    }))
    this.tab_ui.set_list({ data }, this.draw, this)
    // Fills the text at once, without waiting for a tap on a tab.
    this.draw()
  }

  private draw(): void {
    // With no rows, or no valid selection, kind is undefined and so is the text flow.
    const kind = this.kinds[this.tab_ui.selectedIndex]
    this.skills_t.textFlow = kind && [
      ...Tools.setKeywordColor2(`${kind.skill_text1}\n\n`, GREEN_AND_RED),
      ...Tools.setKeywordColor2(`${kind.skill_text2}\n\n`, [colors.quality3]),
      ...Tools.setKeywordColor2(kind.skill_text3, [colors.brown]),
    ]
  }
}
