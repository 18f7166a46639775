import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { cleared } from '../stage_lines'

/** Awards for stages won, a series at a time. */
export class Achievements {
  /** The series that she is at, and the achievements claimed. */
  jq_info: { series: number; step: number[] } = { series: 1, step: [] }

  check_cj_red(): void {
    const { series, step } = this.jq_info
    const ready = ApiTool.getAPINodes('STAGEACH', { series })?.some(
      ({ id, stageid }) => cleared(stageid) && !step.includes(id),
    )
    light('fuben_cj', ready)
  }

  fb_cjlq = answer<'SC_JQ_CJLQ'>({
    0: 'err01',
    1: 'fb105',
    2: 'fb107',
    3: 'fb106',
    4: 'fb111',
    5: ({ newSeries, inc_id }) => {
      if (!inc_id) return
      this.jq_info = { series: newSeries, step: [...this.jq_info.step, ...inc_id] }
      this.check_cj_red()
    },
  })
}
