import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { personal_title } from '#ui/text/personal_title'
import type { ChildRecord } from '../state/records'
import { HzCFRender } from './HzCFRender'
import skin from './HzCFXQAlert.skin.xml'

/** From one row to the next, what the list leaves of the screen's height, and its least height in rows. */
const ROW = 152
const AROUND = 400
const FEWEST = 2

/** Those who have just got their titles; with a `name`, that parent's children. */
export class HzCFXQAlert extends popup(skin)<{ hz: readonly ChildRecord[]; name?: string }> {
  static override readonly oz_support = () => ['api.ZINVSKILL', 'api.MEILIMAIN']

  override init_view_by_type(): void {
    const { hz, name } = this.adata
    if (name) personal_title(this.alert_title_t, Tools.format(Lang.child_heirs, name))
    else this.alert_title_t.text = Lang.child_titled
    this.paged.list.renderer = HzCFRender
    this.oz_fit((height) => {
      this.paged.height = Math.min((hz.length || FEWEST) * ROW, height - AROUND)
    })
    this.paged.set_data(hz)
  }
}
