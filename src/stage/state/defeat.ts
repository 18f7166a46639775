import { build } from '#core/config/build'
import { retrv } from '#core/facade/proxies'
import { fb_mode } from '#core/names/stage'
import { fronts } from '#core/tools/fronts'
import { cleared, is_elite } from './stage_lines'

const MAP = 'FubenScreen'

/** Who has come from a lost battle of the story to grow stronger goes back to that battle. False: she has come from elsewhere. */
export function back_to_battle(): boolean {
  const { lost_stage: stage } = retrv('FubenProxy')
  if (build.PREV_SCENE_ID !== MAP || !stage || cleared(stage)) return false
  fronts.scene_change(MAP, { stage_type: is_elite(stage) ? fb_mode.hard : fb_mode.easy, pop_data: { stage } })
  return true
}
