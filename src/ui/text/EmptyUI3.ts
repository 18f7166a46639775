/*
 * Shows a picture and a short text through the same `switch_note` and `stand` as its sibling
 * notes, but takes fewer options.
 */
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { painted } from '#ui/buttons/picture_key'
import { type EmptyTipOptions, stand } from './EmptyUI'
import skin from './EmptyUI3.skin.xml'
import { switch_note } from './notes'

type ShortNote = Pick<EmptyTipOptions, 'image' | 'style' | 'x' | 'y' | 'horizontalCenter' | 'verticalCenter'> & {
  text?: string | TextRun[]
}

/** The note of a small list. */
export class EmptyUI3 extends widget(skin) {
  static check_no_tip(view: DisplayNode, options?: ShortNote | null): void {
    // `ShortNote` leaves out `container`, so the type argument adds it as optional.
    switch_note<ShortNote & { container?: DisplayNode }>(view, options, EmptyUI3)
  }

  set_data({ image = 'xiao', text = '', style, ...spot }: ShortNote): void {
    this.when_ready(() => {
      // The prefix is always added, so `image` must be the bare word, not a full key.
      this.image_p.source = painted(`xdzi-${image}`) ?? 'empty_png'
      this.tip_t.textFlow = text
      Object.assign(this.tip_t, style)
    })
    stand(this, spot)
  }
}
