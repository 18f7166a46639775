/*
 * Shows a tilted roller that waits for one tap, then swings it level at the top and lets paper
 * come down from it. Everything after the tap hangs on the end of that swing: the progress record,
 * and three tweens side by side for the paper, a second roller and the drawing. The drawing's fade
 * is the last to end, so the closing tap is armed there.
 */
import { Lang } from '#core/tables/Lang'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { Picture } from '#engine/pictures/Picture'
import { colors } from '#ui/theme/colors'
import { map_picture } from '../common/road'
import { Interlude, X, Y } from './Interlude'

const FIRST_CHAPTER = 1
const TOP = 60
const HIGH = 740
const UNROLL = 750

/** A scroll is hung up, and a drawing unrolls. */
export class AVGJUANZHOU extends Interlude {
  protected readonly scene = 'scene-study_jpg'

  protected play(): void {
    const paper = this.put(new Rect(), { x: 100, y: TOP, width: 520, height: 0, color: colors.ivory })
    const tuzhi_p = this.put(new Picture(map_picture(FIRST_CHAPTER, false)), {
      x: 124,
      y: TOP + 56,
      width: 472,
      height: HIGH - 112,
      fit: 'cover',
      alpha: 0,
    })
    const scroll = this.roller(Y, -45)
    this.appear(scroll)
    this.on_tap(scroll, 'juanzhou_g', Lang.interlude_scroll, () =>
      this.oz_tween(scroll)
        .to({ y: TOP, rotation: 0 }, 500)
        .call(() => {
          this.record(10002)
          this.oz_tween(paper).to({ height: HIGH }, UNROLL)
          // The second roller starts on the first and keeps its middle on the paper's lower edge,
          // as both travel 740 in the same 750 ms, from y 60 to 800.
          this.oz_tween(this.roller(TOP, 0)).to({ y: TOP + HIGH }, UNROLL)
          // The fade waits 650 ms and takes 300, so the drawing stands 200 ms after the paper is
          // down.
          this.appear(tuzhi_p, 300, UNROLL - 100).call(() => this.end_on_tap())
        }),
    )
  }

  /** It takes taps a little beside it too. */
  private roller(y: number, rotation: number): Group {
    const roller = this.put(new Group(), { x: X, y, width: 620, height: 200, anchorX: 310, anchorY: 100, rotation })
    const bars = [
      { x: 0, y: 0, width: 620, height: 200, alpha: 0 },
      { x: 0, y: 84, width: 620, height: 32, color: colors.gold },
      { x: 40, y: 68, width: 540, height: 64, color: colors.ivory },
      { x: 40, y: 110, width: 540, height: 22, color: colors.straw },
      { x: 290, y: 68, width: 40, height: 64, color: colors.vermilion },
    ]
    for (const bar of bars) roller.addChild(Object.assign(new Rect(), bar))
    return roller
  }
}
