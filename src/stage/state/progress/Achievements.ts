/*
 * Tracks the current series of stage achievements and the claimed ones, and derives the `fuben_cj`
 * light from them. The light is not updated by itself: whoever changes `jq_info` or the stages
 * cleared must call `check_cj_red` afterwards, as a successful claim does here.
 */
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { cleared } from '../stage_lines'
import { stage_achievement_claim } from './outcomes'

/** Awards for stages won, a series at a time. */
export class Achievements {
  /** The series that she is at, and the achievements claimed. */
  jq_info: { series: number; step: number[] } = { series: 1, step: [] }

  check_cj_red(): void {
    const { series, step } = this.jq_info
    // One achievement of the current series that is cleared and unclaimed is enough; other series
    // don't count.
    const ready = ApiTool.getAPINodes('STAGEACH', { series })?.some(
      ({ id, stageid }) => cleared(stageid) && !step.includes(id),
    )
    light('fuben_cj', ready)
  }

  fb_cjlq = answer<'SC_JQ_CJLQ'>({
    [stage_achievement_claim.bad]: 'err01',
    [stage_achievement_claim.twice]: 'fb105',
    [stage_achievement_claim.unknown]: 'fb107',
    [stage_achievement_claim.early]: 'fb106',
    [stage_achievement_claim.earlier_first]: 'fb111',
    [stage_achievement_claim.done]: ({ newSeries, inc_id }) => {
      // Without claimed ids the series, the list and the light stay as they were.
      if (!inc_id) return
      // Ids add up across series: [1, 2] and a claim of [3] give [1, 2, 3].
      this.jq_info = { series: newSeries, step: [...this.jq_info.step, ...inc_id] }
      this.check_cj_red()
    },
  })
}
