import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { cleared, is_elite, reached } from '../state/stage_lines'

/** Plays a stage's story. The first time, its end wins the stage, however she leaves it. */
export function tell_story({ id, StageName: title }: Row<'STAGE'>): void {
  const win = { t: OZ_NETS.CS_FUBEN_CHUZHAN, stage: id }
  const ends = !cleared(id) && { request: win, request_exit: win }
  Tools.pop_view('AVGView', { type: OZ_AVG.FB, id, title, ...ends })
}

/** A stage of the map was tapped. */
export function open_stage(row: Row<'STAGE'>): void {
  const { id: stage, jqid } = row
  if (!reached(stage)) Tools.float(Lang.fb102)
  else if (is_elite(stage)) Tools.pop_view('FBTZhanAlert', { stage })
  else if (!cleared(stage)) Tools.pop_view('FBTZhanAlert', { stage, net: [{ t: OZ_NETS.CS_FUBEN_TASK, stage }] })
  else if (jqid) tell_story(row)
  else Tools.float(Lang.ljing010)
}
