/*
 * One line of the drop list: a name and the awards beside it, drawn whenever the row gets data.
 */
import { row } from '#ui/base/view'
import skin from './ActyTeamDLRender.skin.xml'

export interface DropRow {
  /** How far the battle has to go. */
  name: string
  award: string
}

export class ActyTeamDLRender extends row(skin)<DropRow> {
  override oz_dataChanged(): void {
    if (!this.data) return
    this.name_t.text = this.data.name
    this.awards_ui.set_data(this.data.award)
  }
}
