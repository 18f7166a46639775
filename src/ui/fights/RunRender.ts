import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import { cells_of } from '#ui/cells/AwardsUI'
import { write_line } from '#ui/text/write_line'
import { type RunGroup, RunGroupRender } from './RunGroupRender'
import skin from './RunRender.skin.xml'

/** One fight, journey or trade of several that were done at once. */
export interface Run {
  title: string
  lines?: readonly (string | TextRun[])[]
  /** Those without awards are left out. */
  groups?: readonly RunGroup[]
  /** It sums up the others, and stands out. */
  total?: boolean
}

const flow_of = (lines: NonNullable<Run['lines']>): TextRun[] =>
  lines.flatMap((line) => [{ text: '\n' }, ...(typeof line === 'string' ? [{ text: line }] : line)]).slice(1)

export class RunRender extends row(skin)<Run> {
  override init_render(): void {
    this.groups.renderer = RunGroupRender
  }

  override oz_dataChanged(): void {
    const { lines = [], groups = [], total } = this.data ?? {}
    const filled = groups.filter(({ awards }) => cells_of(awards).length)
    this.face_p.source = total ? 'row-on_png' : 'row_png'
    write_line(this.lines_t, flow_of(lines))
    this.groups.data = filled
    this.groups.present = filled.length > 0
    write_line(this.none_t, filled.length || lines.length ? '' : Lang.run_nothing)
  }
}
