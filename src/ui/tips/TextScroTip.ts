import { dressed } from '#ui/base/view'
import { ImageTip } from './ImageTip'
import skin from './TextScroTip.skin.xml'
import type { TextTipData } from './TextTip'
import { write } from './write'

interface TextScroTipData extends TextTipData {
  /** Of the window on the text; `free_height` counts when both are given. */
  maxh?: number
  free_height?: number
  /** It fades in and out, in ms. */
  showtime?: number
}

const LIMIT = 343
/** On both sides of the text. */
const SIDES = 40

/** A longer text, which scrolls. */
export class TextScroTip extends dressed(ImageTip<TextScroTipData>, skin) {
  private leaving = false

  override init_view_by_type(): void {
    const { tip_g, desc_t, sco, adata } = this
    const { width, limit = LIMIT, height = 0, maxh, free_height = maxh, txttop, bg, s9, showtime } = adata
    desc_t.maxWidth = (width ?? limit) - SIDES
    write(desc_t, adata)
    if (txttop !== undefined) sco.top = txttop
    if (free_height) sco.maxHeight = free_height
    tip_g.width = width
    // No empty panel below a short text.
    if (height && height < desc_t.textHeight + SIDES) tip_g.height = height
    if (bg) this.set_bg(bg, s9)
    this.scrolls = sco.endV > 0
    if (showtime) this.oz_tween(this).set({ alpha: 0 }).to({ alpha: 1 }, showtime)
  }

  override close_self(): void {
    const { showtime } = this.adata
    if (this.leaving) return
    this.leaving = true
    if (showtime) this.oz_tween(this).to({ alpha: 0 }, showtime).call(this.remove_self, this)
    else this.remove_self()
  }
}
