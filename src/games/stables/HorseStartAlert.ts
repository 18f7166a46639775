import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { count_in } from '#ui/text/count_in'
import type { Starter } from '../state/stables/Race'
import { HorseRunnerRender, type Place } from './HorseRunnerRender'
import skin from './HorseStartAlert.skin.xml'

/** ms for which she sees who they are. */
const SEEN = 1800
const OWN = 2

/** The three riders, and then three, two, one. */
export class HorseStartAlert extends popup(skin)<{ runners: readonly Starter[] }> {
  override eject = 0

  override init_view_by_type(): void {
    const { list, count_t } = this
    const [first, second, own] = this.adata.runners.map((runner, place): Place => ({ runner, own: place === OWN }))
    list.renderer = HorseRunnerRender
    list.data = [first, own, second]
    count_t.text = ''
    this.oz_time(
      () => {
        list.visible = false
        count_in(this, count_t, () => this.start())
      },
      this,
      SEEN,
    )
  }

  /** A tap beside it closes nothing: they are off in a moment. */
  override btn_click(): void {}

  private start(): void {
    this.close_self()
    Tools.notice(OZ_NOTICE.HORSE_ENTER)
  }
}
