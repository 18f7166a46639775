/*
 * Fills a row for one catch with who made it, a picture, a name and a size or count.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { face_of } from '#social/state/face'
import { row } from '#ui/base/view'
import { ITEM_DROP } from '../state/fishing/rules'
import type { Catch } from '../state/rooms/FishRooms'
import skin from './FishShowRender.skin.xml'

export class FishShowRender extends row(skin)<Catch> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { award_type, item_type, item_id, item_num, fish_id } = this.data
    // A drop has no fish, and neither has an id missing from FISHMONSTER. Both leave fish
    // undefined, so the lines below fall back to the item's picture, name and count, such as ×5.
    const fish = award_type === ITEM_DROP ? undefined : ApiTool.getAPINode('FISHMONSTER', { id: fish_id })
    this.who_t.text = face_of(this.data).name
    this.find_p.source = fish ? `fish${fish.type}_png` : Tools.get_item_res(item_type, item_id)
    this.name_t.text = fish?.name ?? Tools.get_item_name(item_type, item_id)
    this.size_t.text = fish ? `${fish.length}${Lang.teamfish009}` : `×${item_num}`
  }
}
