/*
 * Folds a tapped book flat and puts an open sheet with its text in its place, where a seal waits
 * for the second tap. One tween chain then carries the seal over the sheet, stamps, reveals the
 * word and lifts the seal away before the closing tap is armed.
 */
import { Lang } from '#core/tables/Lang'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { Interlude, X, Y } from './Interlude'

const SEAL = { x: 520, y: 620 }

/** A memorial is opened, read and sealed. */
export class AVGZouZheUI extends Interlude {
  protected readonly scene = 'scene-kiln_jpg'

  protected play(): void {
    const memorial = this.prop('thing-book_png', X, Y, 360)
    this.on_tap(memorial, 'memorial_p', Lang.interlude_memorial[0], () =>
      this.oz_tween(memorial).to({ scaleX: 0 }, 250).call(this.unfold, this),
    )
  }

  private unfold(): void {
    this.appear(this.put(new Picture('panel_png'), { x: 40, y: 100, width: 640, height: 640 }))
    this.put(styled(new Label(), 'text'), { x: 92, y: 160, width: 536, size: 28, text: Lang.interlude_petition })
    const word = { x: SEAL.x - 48, y: SEAL.y - 60, size: 96, text: Lang.interlude_granted, textColor: colors.red }
    // Put in before the seal and therefore beneath it, so the word shows under the seal as it
    // lifts.
    const granted = this.put(styled(new Label(), 'display'), { ...word, visible: false })
    const seal = this.prop('thing-seal_png', 220, 700, 190)
    this.on_tap(seal, 'seal_p', Lang.interlude_memorial[1], () =>
      this.oz_tween(seal)
        .to({ x: SEAL.x, y: SEAL.y - 90 }, 350)
        .to({ y: SEAL.y }, 100)
        .call(() => Object.assign(granted, { visible: true }))
        .to({ y: SEAL.y - 120, alpha: 0 }, 400)
        .call(() => this.end_on_tap()),
    )
  }
}
