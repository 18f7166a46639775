import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import skin from './LineRender.skin.xml'
import { write_line } from './write_line'

export interface Line {
  text: string | TextRun[]
  /** When it happened, in words. */
  time?: string | undefined
}

export class LineRender extends row(skin)<Line> {
  override oz_dataChanged(): void {
    write_line(this.time_t, this.data?.time)
    this.line_t.textFlow = this.data?.text
  }
}
