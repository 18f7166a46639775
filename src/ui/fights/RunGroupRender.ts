import { row } from '#ui/base/view'
import type { Awards } from '#ui/cells/AwardsUI'
import { write_line } from '#ui/text/write_line'
import skin from './RunGroupRender.skin.xml'

export interface RunGroup {
  caption?: string
  awards: Awards
}

/** Things of one kind that a run has brought. */
export class RunGroupRender extends row(skin)<RunGroup> {
  override oz_dataChanged(): void {
    write_line(this.caption_t, this.data?.caption)
    this.cells.set_data(this.data?.awards)
  }
}
