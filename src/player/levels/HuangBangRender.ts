/*
 * Draws one row of the unlock board from its entry and opens the reward when the gift is tapped.
 * Both the look of the row and the pop-up go by `kaiqi` and `yling`, which are handed on with the
 * request that claims the award.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import type { BoardEntry } from './board'
import skin from './HuangBangRender.skin.xml'

const CORNER = { right: 0, top: 0 }

/** A function of the unlock board. Its gift opens the reward. */
export class HuangBangRender extends row(skin)<BoardEntry> {
  override init_render(): void {
    this.oz_evter(this.award_b, 'touchTap', this.show_award)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { kaiqi, yling, open, now } = this.data
    const ready = kaiqi && !yling
    const [condition, progress] = Lang.hbang002
    // Open and unclaimed is 'ready', open and claimed is 'claimed', and what is not open is
    // 'locked', even if `yling` is set.
    this.currentState = ready ? 'ready' : kaiqi ? 'claimed' : 'locked'
    this.state_t.text = Lang.hbang008[Number(!kaiqi)]
    this.open_t.text = Tools.format(condition, open) + (now && `\n${Tools.format(progress, now)}`)
    this.award_t.text = yling ? Lang.hbang005 : Lang.hbang004
    Tools.oz_grayfy(this.icon_p, kaiqi)
    Tools.oz_grayfy(this.award_p, kaiqi || yling)
    Tools.set_tishi(this.award_b, ready, CORNER)
  }

  private show_award(): void {
    if (!this.data) return
    const { id, awards, kaiqi, yling } = this.data
    // The awards are text in the entry and are split into a list here, as the alert expects.
    Tools.pop_view('HuangBangAlert', {
      awards: Tools.get_award(awards, '#', '|'),
      kaiqi,
      yling,
      request: { t: OZ_NETS.CS_HBANG_AWARD, id },
    })
  }
}
