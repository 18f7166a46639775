import { Picture } from '#engine/pictures/Picture'
import { dressed } from '#ui/base/view'
import { ImageTip, type TipData } from './ImageTip'
import skin from './TextTip.skin.xml'
import { type Words, write } from './write'

export interface TextTipData extends TipData, Words {
  /** Of the panel. Without a width it is as wide as its text, up to the limit. */
  width?: number
  limit?: number
  height?: number
  /** From the panel's top to the text. */
  txttop?: number
  bg?: string
  s9?: Picture['scale9Grid']
  /** A paid coin beside the text. */
  isZjb?: boolean
}

const LIMIT = 343
const COIN = { x: 150, y: 40 }

/** A text that explains something. */
export class TextTip extends dressed(ImageTip<TextTipData>, skin) {
  override init_view_by_type(): void {
    const { tip_g, desc_t, adata } = this
    const { width, limit = LIMIT, height, txttop, bg, s9, isZjb } = adata
    write(desc_t, adata)
    if (txttop !== undefined) desc_t.top = txttop
    tip_g.maxWidth = width ?? Math.min(limit, tip_g.maxWidth)
    tip_g.width = width
    tip_g.height = height
    if (bg) this.set_bg(bg, s9)
    if (isZjb) tip_g.addChild(Object.assign(new Picture('zjb30_png'), COIN))
  }
}
