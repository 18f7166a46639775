/*
 * Lets a tapped letter drop away and types its text onto a panel. The end of the typing comes back
 * as a notification and not as a callback, so the scene registers itself as a mediator before the
 * letter can be tapped. Only then is the closing tap offered.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Picture } from '#engine/pictures/Picture'
import { TypeWriteUI2 } from '#ui/text/TypeWriteUI2'
import { colors } from '#ui/theme/colors'
import { Interlude, X, Y } from './Interlude'

/** A letter is opened and read. */
export class AVGXINUI extends Interlude implements Mediator {
  protected readonly scene = 'scene-pass_jpg'
  /**
   * Formatted once and kept, because the same string is both typed and compared when the
   * typewriter reports its end.
   */
  private readonly words = Tools.format(Lang.avgxin, retrv('GameProxy').user_name)

  protected play(): void {
    const letter = this.prop('thing-letter_png', X, Y, 380)
    this.oz_mediator(this)
    this.on_tap(letter, 'letter_p', Lang.interlude_letter[0], () =>
      this.oz_tween(letter)
        .to({ rotation: -12 }, 200)
        .to({ y: Y + 200, alpha: 0 }, 400)
        .call(this.write, this),
    )
  }

  listNotificationInterests(): string[] {
    return [OZ_NOTICE.TYPEWRITER_OVER]
  }

  handleNotification({ body }: Notification): void {
    // The notice carries the text that was typed; one for another text must not end this scene.
    if (body === this.words) this.end_on_tap(false, Lang.interlude_letter[1])
  }

  private write(): void {
    this.appear(this.put(new Picture('panel_png'), { x: 40, y: 60, width: 640, height: 720 }))
    const writer = this.put(new TypeWriteUI2(), { x: 92, y: 120, width: 536, height: 620 })
    writer.set_data({ text: this.words, size: 28, textColor: colors.ink, lineSpacing: 15, speed: 2, stopPro: true })
  }
}
