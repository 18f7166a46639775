/*
 * Lists the looks of one entry of `LINES`, beginning with the kind handed over in `adata.kind`.
 * Each draw asks the entry for its looks again and scrolls back to the top, so a shorter list does
 * not open halfway down.
 */
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { SpaceWingUI } from '../common/SpaceWingUI'
import { LINES } from './lines'
import skin from './SpaceWingYLAlert.skin.xml'

/** All looks of the wings and the feathers, and how far she has come. */
export class SpaceWingYLAlert extends popup(skin)<{ kind: number }> {
  static override readonly oz_support = () => ['api.space_cig']

  override init_view_by_type(): void {
    const { kind_ui, look_list } = this
    look_list.renderer = SpaceWingUI
    const draw = (): void => {
      look_list.data = LINES[kind_ui.selectedIndex]?.looks() ?? []
      this.sco.scrollV = 0
    }
    kind_ui.set_list({ data: Lang.shengyu01.map((txt: string) => ({ txt })) }, draw)
    kind_ui.selectedIndex = this.adata.kind
    draw()
  }
}
