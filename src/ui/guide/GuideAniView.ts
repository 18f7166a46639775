import { Lang } from '#core/tables/Lang'
import type { AlertActions } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import skin from './GuideAniView.skin.xml'

/** A short tale before something happens for the first time. Its button goes on at any moment. */
export class GuideAniView extends popup(skin)<AlertActions & { jqid: number | string }> {
  override fullcover = true
  override eject = 0

  override init_view_by_type(): void {
    this.words_ui.set_pos({ x: 96, y: this.height / 4 })
    this.words_ui.set_data(Lang.guide_tales[this.adata.jqid] ?? '')
  }
}
