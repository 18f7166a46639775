/*
 * Shows a layout as a villa to look at, with its title and worth, and leaves her own alone. The
 * caller hands over everything as the popup's data; if canset is given, a button offers to take
 * this layout for her own villa.
 */
import { daynight } from '#core/config/daynight'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { personal_title } from '#ui/text/personal_title'
import skin from './BYPreviewAlert.skin.xml'

interface Shown {
  layout: string
  worth: number
  title: string
  /** She could furnish her own like that now. */
  canset?: boolean
}

export class BYPreviewAlert extends popup(skin)<Shown> {
  static override readonly oz_support = () => ['api.FURNITURE', 'api.FURNITURERES']

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    const { layout, worth, title, canset } = this.adata
    this.lake_p.source = `scene-villa_jpg${daynight.get_time_wish()}`
    personal_title(this.title_t, title)
    this.worth_t.text = amount_text(worth)
    // A missing canset counts as no, and the button is left out.
    this.use_b.present = !!canset
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.exit_b, 'touchTap', this.close_self)
    // Saving replaces what stands in her villa now, so the request waits for her yes.
    this.oz_evter(this.use_b, 'touchTap', () =>
      Tools.ask_first(Lang.villa_use_ask, { t: OZ_NETS.CS_BIEYUAN_SAVE, detail: layout }),
    )
    this.by.set_data(layout)
    this.by.role_walk()
  }
}
