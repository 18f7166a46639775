/*
 * Draws one row of a barrier list: the frame follows the stage, the sign follows the id, and the
 * sign is grey until the first stage is reached.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { within } from '#ui/cells/quality'
import skin from './BarrierRender.skin.xml'
import { stage_name } from './ZFJJYLanAlert'

/**
 * Ids count from 1, so 1 is the torch and 4 the shield; an id outside the list falls back to the
 * gate.
 */
const FORMS = ['torch', 'gate', 'lantern', 'shield']

/** A barrier and its stage. */
export class BarrierRender extends row(skin)<{ id: number; name: string; stage: number }> {
  override oz_dataChanged(): void {
    const { id = 1, name = '', stage = 0 } = this.data ?? {}
    this.frame_p.source = `cell-${within(stage)}_png`
    this.sign_p.source = `thing-${FORMS[id - 1] ?? 'gate'}_png`
    this.name_t.text = name
    this.stage_t.text = stage ? stage_name(stage) : Lang.jq15
    oz_grayfy(this.sign_p, stage > 0)
  }
}
