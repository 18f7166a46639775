/*
 * Ranks the runners of a finished race by time, lists them with their speeds and fills in the
 * awards. The course comes from the screen that opens it; its `end` holds her own time, speed and
 * prizes. On removal it sends the notice on which HorseMainScreen goes home.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import type { Course, Starter } from '../state/stables/Race'
import skin from './HorseEndAlert.skin.xml'
import { HorseRunnerRender, type Place } from './HorseRunnerRender'

/** A race is over that she has finished in time. */
export class HorseEndAlert extends popup(skin)<{ course: Course }> {
  override init_view_by_type(): void {
    const { runners, end } = this.adata.course
    const own = runners.at(-1)
    const time = (runner: Starter) => (runner === own ? (end?.running_time ?? 0) : runner.finish_time)
    this.pm_list.renderer = HorseRunnerRender
    this.pm_list.data = runners
      // On equal times she comes first, as she has been told.
      .toSorted((a, b) => time(a) - time(b) || Number(b === own) - Number(a === own))
      .map((runner, place): Place => {
        // Her speed comes from the result, and without one it is that of the runner. Her time
        // would then count as 0.
        const speed = runner === own ? (end?.speed ?? runner.speed) : runner.speed
        const note = Tools.format(Lang.race_time, time(runner))
        return { runner: { ...runner, speed }, own: runner === own, place: place + 1, note }
      })
    this.awards.set_data(end?.award_info ?? [])
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.RACING_CLOSE_END_ALERT)
  }
}
