/*
 * Draws one step of a growth as a list row, rewriting its texts, check mark and background
 * whenever the row gets new data. TFYLAlert has already compared the step with the stars reached,
 * so only `place` is read here.
 */
import { getatt2 } from '#core/battle/attr/strings'
import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import { write_line } from '../text/write_line'
import skin from './TFYLRender.skin.xml'

export interface GrowthStep {
  star: number
  title?: string
  desc?: string
  flow?: TextRun[]
  /** An attribute string. */
  att_add?: string
  /** 1 reached, 0 the next one, -1 later. */
  place?: number
}

const attributes = (text?: string): string =>
  getatt2(text, { sm: 1 })
    .map(({ show_attr, show_val }) => `${show_attr}+${show_val}`)
    .join('  ')

/** What a step of growth gives, and whether it is reached. */
export class TFYLRender extends row(skin)<GrowthStep> {
  override oz_dataChanged(): void {
    // Without a `place` the row looks like a later step: no check, plain background.
    const { star = 0, title = '', desc = '', flow, att_add, place = -1 } = this.data ?? {}
    this.star_t.text = star
    write_line(this.title_t, title)
    // A ready `flow` replaces both other texts; otherwise an empty one is dropped, so it leaves no
    // blank line.
    write_line(this.desc_t, flow ?? [desc, attributes(att_add)].filter(Boolean).join('\n'))
    this.check_p.visible = place > 0
    this.face_p.source = place === 0 ? 'row-on_png' : 'row_png'
  }
}
