/*
 * Draws one list entry as a button. Each new record runs through `oz_dataChanged`, which sizes the
 * button, then sets face, words, red dot, scale and greyness, and last the extra picture. The same
 * button is written to again for the next record, so what a record leaves out is mostly given a
 * default here.
 */
import { Picture } from '#engine/pictures/Picture'
import type { Color } from '#engine/text/look'
import { row } from '#ui/base/view'
import { oz_grayfy } from './grey'
import { picture_key } from './picture_key'
import { type Placement, place } from './place'
import skin from './SSButtonRender.skin.xml'

/** An entry of a list of functions. What else it holds tells the list's owner what a tap means. */
export interface SSButtonData {
  /** Its picture. */
  bg?: string
  /** Its words, and their look. */
  bt?: string | number
  size?: number
  textColor?: Color
  textWidth?: number
  bold?: boolean
  stroke?: number
  strokeColor?: Color
  width?: number
  /**
   * Counts only where `width` is undefined, as `h` does for `height`.
   */
  w?: number
  height?: number
  h?: number
  scale?: number
  /** The red dot: a flag, or its picture. */
  ts?: boolean | number | string | null
  pos?: Placement
  /** It still takes taps. */
  grey?: boolean | number
  /** A picture on it. */
  add_group?: string
  add_param?: Placement
  [key: string]: unknown
}

const CORNER = { right: -6, top: -6, scale: 1 }
const CENTRE = { horizontalCenter: 0, verticalCenter: 0, scale: 1 }

export class SSButtonRender extends row(skin)<SSButtonData> {
  private extra: Picture | null = null

  override oz_dataChanged(): void {
    const { ss_b } = this
    const { bg = '', scale = 1, ts, pos, grey, ...data } = this.data ?? {}
    const { width = data.w, height = data.h } = data
    // `set_ssres` leaves the minimum alone for a stretched face without a width, so a 160 wide
    // entry would otherwise keep the next one at 160.
    ss_b.minWidth = 0
    ss_b.minHeight = 0
    ss_b.width = width
    ss_b.height = height
    // Sizes are passed only when there are any: an undefined width would override the picture's
    // own in `draw_face` and make the minimum 0.
    ss_b.set_ssres(bg, { ...(width && { width }), ...(height && { height }) })
    this.write(data)
    ss_b.set_tsres(ts, { ...CORNER, ...pos })
    place(ss_b, { scale })
    oz_grayfy(ss_b, !grey)
    this.show_extra(data)
  }

  private write({ bt = '', textWidth, size, textColor, bold, stroke, strokeColor }: SSButtonData): void {
    // An undefined value would be copied onto the label; a `stroke` of 0 is a real value and
    // stays.
    const given = Object.entries({ size, textColor, bold, stroke, strokeColor }).filter(
      ([, value]) => value !== undefined,
    )
    this.ss_b.set_bpres(bt, { width: textWidth ?? Number.NaN, textAlign: 'center', ...Object.fromEntries(given) })
  }

  private show_extra({ add_group = '', add_param = {} }: SSButtonData): void {
    // The picture is made for the first record that wants one and then kept, so a later record
    // without one still has to change its source.
    if (!add_group && !this.extra) return
    this.extra ??= new Picture()
    this.extra.source = picture_key(add_group)
    this.ss_b.add_group(this.extra, CENTRE)
    // Placed after the centre, so the record's own placement wins.
    place(this.extra, add_param)
  }
}
