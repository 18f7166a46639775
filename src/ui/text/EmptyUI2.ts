/*
 * Fills a bubble's picture and text once the skin is ready, but places the bubble at once.
 * `check_no_tip` leaves showing and hiding to `switch_note`.
 */
import type { DisplayNode } from '#engine/display/DisplayNode'
import { widget } from '#ui/base/view'
import { stretched } from '#ui/buttons/picture_key'
import { type EmptyTipOptions, stand } from './EmptyUI'
import skin from './EmptyUI2.skin.xml'
import { switch_note } from './notes'

/** A bubble that tells something on a scene. */
export class EmptyUI2 extends widget(skin) {
  static check_no_tip(view: DisplayNode, options?: EmptyTipOptions | null): void {
    switch_note(view, options, EmptyUI2)
  }

  set_data({ image, textFlow, lang = '', style, textwidth, ...spot }: EmptyTipOptions): void {
    this.when_ready(() => {
      this.image_p.source = stretched(image, 'bubble_png')
      this.tip_t.textFlow = textFlow || lang
      // Without `textwidth` nothing is assigned, so the label keeps its `maxWidth`; `style` comes
      // last and wins.
      Object.assign(this.tip_t, textwidth && { maxWidth: textwidth }, style)
    })
    stand(this, spot)
  }
}
