/*
 * Shows the task of the current stage with its progress, and a button that leads to where it can
 * be done.
 */
import { retrv } from '#core/facade/proxies'
import { fb_mode } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { is_elite, task_of, task_progress } from '../state/stage_lines'
import skin from './FBTaskAlert.skin.xml'

/** What must be done before the current stage opens, and the way there. */
export class FBTaskAlert extends popup(skin)<{ type: number }> {
  override init_view_by_type(): void {
    const { cur_stage: id, fb_task } = retrv('FubenProxy')
    const stage = ApiTool.getStageNode({ id })
    const task = stage && task_of(stage)
    // The last stage may have no row and a row no task; then nothing is filled in and the button
    // gets no tap.
    if (!task) return
    const done = !!Number(fb_task.parameter_lq)
    this.task_t.text = task.text
    this.progress_t.text = done ? Lang.fb_task_done : task_progress(task, Number(fb_task.params))
    this.go_b.present = !done
    this.oz_evter(this.go_b, 'touchTap', () => {
      this.close_self()
      // The stage popup may still be open beneath, and would cover the map that the next line
      // turns to the line of the task's target.
      Tools.close_pop('FBTZhanAlert')
      Tools.fresh_view({ stage_type: is_elite(task.target) ? fb_mode.hard : fb_mode.easy }, 'FubenScreen')
    })
  }
}
