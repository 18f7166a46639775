import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'

/** Where a piece or a material is to be had. */
export function show_sources(id: Id): void {
  if (Tools.fproxy.set_sd_tar_info) Tools.fproxy.set_sd_tar_info(id)
  else Tools.pop_view('GetWayView', { type: itemtype.ITEM, id })
}

/** In `hecheng_type` and `wanneng_type` of the stages: what is made next is for a hero's slot. */
export const FOR_HERO = 1
