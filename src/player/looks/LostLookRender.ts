import type { Row } from '#core/tables/ApiTool'
import { row } from '#ui/base/view'
import { kind_of } from '../state/looks'
import skin from './LostLookRender.skin.xml'

/** Something that she had. */
export class LostLookRender extends row(skin)<Row<'TXNAME'>> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, type, name } = this.data
    this.look_ui.set_look(kind_of(type), id)
    this.name_t.text = name
  }
}
