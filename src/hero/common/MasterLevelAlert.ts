import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import type { Stages } from '#ui/growth/StagesUI'
import { write_line } from '#ui/text/write_line'
import skin from './MasterLevelAlert.skin.xml'

export interface Master extends Stages {
  title: string
  level: string
  /** All that it gives together. */
  gain: string | TextRun[]
  /** What leads to the next level. */
  next?: string
}

/** How far a whole line of growth has come. */
export abstract class MasterLevelAlert<P> extends popup(skin)<P> {
  protected abstract master(): Master

  override init_view_by_type(): void {
    const { title, level, gain, next, ...stages } = this.master()
    this.alert_title_t.text = title
    this.level_t.text = level
    write_line(this.gain_t, gain)
    this.gain_g.present = this.gain_t.present
    this.stages.set_data(stages)
    write_line(this.next_t, next)
  }
}
