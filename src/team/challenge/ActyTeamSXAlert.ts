/*
 * Lets her pick one stage of a run and then asks for the rooms again, narrowed down to it. The
 * selection is held by the list itself: show_choice() only names it, and confirm() stores its id
 * in the proxy, where the choice outlives the popup.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { difficulty_name, stages_of_run } from '../state/challenge/stages'
import skin from './ActyTeamSXAlert.skin.xml'
import { StageRender } from './StageRender'

/** Narrows the list of rooms down to one stage. */
export class ActyTeamSXAlert extends popup(skin)<{ act_open_id: number }> {
  static override readonly oz_support = () => ['api.ACTZUDUISTAGE']

  override init_view_by_type(): void {
    this.paged.list.renderer = StageRender
    this.paged.set_data(stages_of_run(this.adata.act_open_id))
    this.oz_evter(this.paged.list, 'change', this.show_choice)
    this.oz_evter(this.pick_b, 'touchTap', this.confirm)
  }

  private get chosen(): Row<'ACTZUDUISTAGE'> | undefined {
    // The cast holds because set_data() was given rows of this table; it is undefined until
    // something is picked.
    return this.paged.list.selectedItem as Row<'ACTZUDUISTAGE'> | undefined
  }

  private show_choice(): void {
    this.chosen_t.text = this.chosen ? difficulty_name(this.chosen) : ''
  }

  private confirm(): void {
    if (!this.chosen) {
      Tools.float(Lang.zdtz046)
      return
    }
    // Stored before ask_rooms() is called, so that the new choice is already in the proxy when the
    // rooms are asked for.
    retrv('ActyTeamProxy').team_sx = this.chosen.id
    retrv('ActyTeamProxy').ask_rooms()
    this.close_self()
  }
}
