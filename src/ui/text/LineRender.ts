/*
 * Shows one log line with its time and, if given, a button. `init_render` binds the tap, and each
 * data change rewrites all parts.
 */
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import skin from './LineRender.skin.xml'
import { write_line } from './write_line'

export interface Line {
  text: string | TextRun[]
  /** When it happened, in words. */
  time?: string | undefined
  /** What she can do about it. */
  button?: { label: string; action: Action } | undefined
}

export class LineRender extends row(skin)<Line> {
  override init_render(): void {
    // The action is looked up at the tap, so a row given other data runs the current line's
    // action.
    this.oz_evter(this.act_b, 'touchTap', () => act(this.data?.button?.action))
  }

  override oz_dataChanged(): void {
    const { button } = this.data ?? {}
    this.act_g.present = !!button
    this.act_b.label = button?.label ?? ''
    write_line(this.time_t, this.data?.time)
    this.line_t.textFlow = this.data?.text
  }
}
