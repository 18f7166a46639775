import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Label } from '#engine/text/Label'
import type { AlertActions, AlertLook } from '#ui/base/AlertView'

/** A button of a poster: its words or its picture, and where it stands. */
type PosterButton = Partial<DisplayNode> & { label?: string }

/** What a poster shows. Whatever is left out keeps its place in the layout, or is not there. */
export interface PosterParam extends Omit<AlertActions, 'request' | 'success'>, Pick<AlertLook, 'oz_pop' | 'eject'> {
  /** The promise, written upright. */
  title?: string
  /** Picture of the scene. */
  bg?: string
  /** In place of one scene and its text several, each with a tab, and somebody before it. */
  pages?: readonly { txt: string; bg: string; text: string; mid?: number }[]
  /** Properties of the whole poster, of a title that is a picture, and of what lies behind that. */
  dlt_pos?: Partial<DisplayNode>
  title_d?: object
  tdi_d?: object
  desc_d?: Partial<Label>
  time_d?: Partial<Label>
  /** Without it there is no button, and a tap on the poster closes it. */
  ok_d?: PosterButton
  close_d?: PosterButton
  /** Somebody before the scene. */
  role?: { mid: number; pos?: Partial<DisplayNode> }
  /** An animation, its properties, and those of the group around it. */
  dg_param?: { name: string; param?: object; parent?: object }
  /** Called by the button, with the activity that it leads to. */
  success?: (act_id?: number | string) => void
  dlt_param?: { act_id: number | string }
}
