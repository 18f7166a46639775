/*
 * Shows a random tip and a bar while a battle loads. Progress comes in as steps done of a total
 * and is drawn as percent: 1 of 4 gives 25.
 */
import { chance } from '#core/chance'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import type { LoadingUI } from '#ui/loading/LoadingUI'
import skin from './ZDLoadingUI.skin.xml'

export class ZDLoadingUI extends widget(skin) implements LoadingUI {
  override pre_init(): void {
    this.tip_t.text = Lang.nhjjc014[chance.below(Lang.nhjjc014.length)] ?? ''
    this.bar.value = 0
  }

  /**
   * Returns 3 at once, the value that PVELoading gives when its fade is over, as nothing fades
   * here.
   */
  hide_self(): 1 | 2 | 3 {
    return 3
  }

  setProgress(done: number, total: number): void {
    this.when_ready(() => Object.assign(this.bar, { value: (100 * done) / total }))
  }
}
