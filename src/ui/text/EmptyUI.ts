import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { painted, stretched } from '#ui/buttons/picture_key'
import { place } from '#ui/buttons/place'
import skin from './EmptyUI.skin.xml'
import { switch_note } from './notes'

/** What an empty list says, and where. */
export interface EmptyTipOptions {
  /** Key of an owner's picture; words such as "xiao" mean the usual ones. */
  image?: string
  /** Runs with a look of their own; without them the text `lang`. */
  textFlow?: TextRun[]
  lang?: string
  /** Properties of the label. */
  style?: Partial<Label>
  textwidth?: number
  /** Gives the text a ground, with room for at least this size. */
  bgstyle?: { source?: string; width?: number; height?: number; scale9Grid?: unknown }
  /** Where the text stands on its ground, and how wide it is. */
  scx?: number
  scy?: number
  scw?: number
  /** The height from which the text scrolls; with `nosch` it never does. */
  sch?: number
  nosch?: boolean | number
  /** Where it stands; in the middle where nothing is said. */
  x?: number
  y?: number
  horizontalCenter?: number
  verticalCenter?: number
  scale?: number
  /** Holds the note instead of the view. */
  container?: DisplayNode
}

/** Longer texts scroll. */
const LONGEST = 240
const WIDTH = 420
/** The `scx` of a text in the middle. */
const LEFT = 170

export class EmptyUI extends widget(skin) {
  /** Shows what the view says in place of an empty list; without options hides it. Asked after each refresh of the list. */
  static check_no_tip(view: DisplayNode, options?: EmptyTipOptions | null): void {
    switch_note(view, options, EmptyUI)
  }

  set_data(options: EmptyTipOptions): void {
    const {
      image = 'xiao',
      textFlow,
      lang = '',
      style,
      bgstyle,
      textwidth,
      scx = LEFT,
      scy = 0,
      scw,
      sch,
      nosch,
    } = options
    this.when_ready(() => {
      const { image_p, text_g, frame_p, scro, tip_t } = this
      image_p.source = painted(image.includes('_png') ? image : `xdzi-${image}`) ?? 'empty_png'
      tip_t.textFlow = textFlow || lang
      Object.assign(tip_t, { width: textwidth ?? scw ?? WIDTH }, style)
      frame_p.source = bgstyle ? stretched(bgstyle.source, 'inset_png') : ''
      text_g.minWidth = bgstyle?.width ?? 0
      text_g.minHeight = bgstyle?.height ?? 0
      const maxHeight = nosch ? Number.POSITIVE_INFINITY : (sch ?? LONGEST)
      scro.maxHeight = maxHeight
      scro.horizontalCenter = scx - LEFT
      scro.verticalCenter = scy
    })
    stand(this, options)
  }
}

/** By its corner where that is given, else in the middle. */
export function stand(
  note: DisplayNode,
  { x, y, horizontalCenter = 0, verticalCenter = 0, scale = 1 }: EmptyTipOptions,
): void {
  place(note, {
    scale,
    ...(x === undefined ? { horizontalCenter } : { x }),
    ...(y === undefined ? { verticalCenter } : { y }),
  })
}
