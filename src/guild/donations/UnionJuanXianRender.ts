/*
 * Shows one track of the list with its level and progress, read from UnionProxy by number, and
 * opens UnionJuanXianAlert on a tap. The row's data object is itself the popup's parameter, so the
 * two types must stay alike.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { track_icon } from './track_icon'
import skin from './UnionJuanXianRender.skin.xml'

/** Its data is the number of the track. */
export class UnionJuanXianRender extends row(skin)<{ track: number }> {
  override init_render(): void {
    this.oz_evter(this.give_b, 'touchTap', () => this.data && Tools.pop_view('UnionJuanXianAlert', this.data))
  }

  override oz_dataChanged(): void {
    // Without data the row is still drawn, as track 0.
    const { track = 0 } = this.data ?? {}
    const { has, span } = retrv('UnionProxy').track_progress(track)
    this.icon_p.source = track_icon(track)
    this.name_t.text = Lang.jz003[track - 1]
    this.lv_t.text = `${retrv('UnionProxy').track_lv(track)}${Lang.ji}`
    this.bar.max = span
    this.bar.value = has
  }
}
