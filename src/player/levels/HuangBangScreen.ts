/*
 * Lists the entries of the unlock board, one HuangBangRender to a row. They are built anew at the
 * start and at each refresh, so a claimed reward changes its row without a change to the old
 * entries.
 */
import { find_proxy } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { board_entries } from './board'
import { HuangBangRender } from './HuangBangRender'
import skin from './HuangBangScreen.skin.xml'

/** The unlock board: every function, when it opens, and the reward for it. */
export class HuangBangScreen extends view(skin) {
  static override readonly oz_support = () => ['api.HBANG', 'api.STAGE', 'api.TAIMIAO']

  override init_view(): void {
    this.list.renderer = HuangBangRender
    this.oz_evter(this.back_b, 'touchTap', this.back)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.list.data = board_entries()
  }

  private back(): void {
    // Without a FubenProxy the stage type is undefined, and the scene still changes.
    Tools.scene_change('FubenScreen', { stage_type: find_proxy('FubenProxy')?.fb_type })
  }
}
