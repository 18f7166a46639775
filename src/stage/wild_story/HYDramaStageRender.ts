/*
 * Draws one tale as a door and answers its tap. Both go by the last heard id in HYProxy and
 * compare ids as numbers, so tales that follow each other need consecutive ids.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_AVG } from '#core/names/stage'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './HYDramaStageRender.skin.xml'

/** A tale of the wild domain; she can hear those again that she knows. */
export class HYDramaStageRender extends row(skin)<Row<'HY_AVG'>> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data && open(this.data))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name: title, name_stage: desc, icon: place } = this.data
    const last = retrv('HYProxy').get_xshy_stage()
    // With last at 20004, tale 20003 is known, 20005 is new and can be begun, and 20006 is locked.
    const next = id === last + 1
    const note = id <= last ? Lang.wild_tale_known : ''
    this.door.set_data({ title, desc, note, place, locked: id > last + 1, ts: false })
    this.new_p.visible = next
  }
}

function open({ id, name: title }: Row<'HY_AVG'>): void {
  // Read again at the tap, as she may have heard more since the row was drawn.
  const last = retrv('HYProxy').get_xshy_stage()
  if (id <= last) Tools.pop_view('AVGView', { type: OZ_AVG.huangyu, id, title })
  else if (id === last + 1) Tools.pop_view('HYDramaStartAlert', { id })
  else Tools.float(Lang.fb102)
}
