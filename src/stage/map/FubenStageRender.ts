/*
 * Turns a STAGE row into what its road stop draws, with the progress looked up by id.
 */
import type { Row } from '#core/tables/ApiTool'
import { type RoadStop, RoadStopRender } from '../common/RoadStopRender'
import { cleared, reached, stage_number } from '../state/stage_lines'

/** A stage of the story, on the road of its chapter. */
export class FubenStageRender extends RoadStopRender<Row<'STAGE'>> {
  protected stop({ id, icon, jqid, StageName, BossPosition }: Row<'STAGE'>): RoadStop {
    const passed = cleared(id)
    // Until a stage is reached its StageName stays hidden and only its number shows.
    const open = reached(id)
    // Without a jqid the last part of icon names the picture: 'a|b' gives 'b_png'.
    return {
      picture: jqid ? 'thing-scroll_png' : `${icon.split('|').at(-1)}_png`,
      portrait: !jqid,
      name: open ? `${stage_number(id)} ${StageName}` : stage_number(id),
      passed,
      current: open && !passed,
      great: !!BossPosition,
    }
  }
}
