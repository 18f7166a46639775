/*
 * Popup that lists what each stage can drop. There is one tab for each stage of the given opening,
 * and turning a tab joins two tables, the battle awards and the awards for awakened heroes, into
 * one paged list of the same kind of row.
 */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { difficulty_name, stages_of_run } from '../state/challenge/stages'
import { SIX_PATHS_ACT } from '../state/challenge/variants'
import skin from './ActyTeamDLAlert.skin.xml'
import { ActyTeamDLRender, type DropRow } from './ActyTeamDLRender'

export class ActyTeamDLAlert extends popup(skin)<{ act_open_id: number; act_id: number }> {
  static override readonly oz_support = () => ['api.zudui_cig', 'api.ACTZUDUIAWAKEDROP']

  /**
   * Read from the popup's data as a field, so the data has to be there when the popup is created.
   */
  private readonly stages = stages_of_run(this.adata.act_open_id)

  override init_view_by_type(): void {
    const { act_id, act_open_id } = this.adata
    this.paged.list.renderer = ActyTeamDLRender
    this.tab_ui.set_list(
      { data: this.stages.map((stage, type) => ({ txt: difficulty_name(stage), type })) },
      this.turn,
      this,
    )
    this.oz_evter(this.bag_b, 'touchTap', () =>
      Tools.pop_view('ZXSYPackageScreen', { act_id: act_id === SIX_PATHS_ACT ? act_id : act_open_id, pop: 1 }),
    )
    this.turn()
  }

  private turn(): void {
    // The tabs were made from the same array, so the tab's index finds its stage; with no stage
    // the list is emptied.
    const stage = this.stages[this.tab_ui.selectedIndex]
    this.paged.set_data(stage ? this.drops(stage) : [])
    // A page number left from the former stage might lie beyond the end of the new list.
    this.paged.turn_to(1)
  }

  /** By the boss's life that is left, and then what awakened heroes add; on the six paths only the first star does. */
  private drops({ id }: Row<'ACTZUDUISTAGE'>): DropRow[] {
    const battles = ApiTool.getAPINodes('ACTZUDUIAWARD', { stage_id: id }) ?? []
    const awakenings = ApiTool.getAPINodes('ACTZUDUIAWAKEDROP', { stage_id: id }) ?? []
    // With rows for stars 1, 2 and 3, the six paths keep only star 1, and any other challenge
    // keeps all three.
    const counted = awakenings.filter(
      ({ hero_awake_star }) => this.adata.act_id !== SIX_PATHS_ACT || hero_awake_star <= 1,
    )
    // Battle awards come first. A num of 3 is written after the text with its unit, and a num of 0
    // leaves the text alone. For awakenings the text and award meant for show win over the plain
    // ones where they are filled.
    return [
      ...battles.map(({ text, num, award }) => ({
        name: num ? `${text} ${num}${Lang.ge}` : text,
        award: String(award),
      })),
      ...counted.map(({ text, text_show, award, award_show }) => ({
        name: text_show || text,
        award: String(award_show || award),
      })),
    ]
  }
}
