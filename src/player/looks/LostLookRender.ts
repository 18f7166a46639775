import type { Row } from '#core/tables/ApiTool'
import { row } from '#ui/base/view'
import { kind_of } from '../state/looks'
import skin from './LostLookRender.skin.xml'

/** A look with its name and its story: one that she had, or can have. */
export class LostLookRender extends row(skin)<Row<'TXNAME'>> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, type, name, txt } = this.data
    this.look_ui.set_look(kind_of(type), id)
    this.name_t.text = name
    this.txt_t.text = txt
  }
}
