/*
 * Turns an eye that has opened and its ready-made attribute text into the content of a result
 * popup: icon and title come from the item, the text becomes the note, and no lines are given.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import type { Eye } from './ZFYanRender'

const SIZE = 260

/** An eye has opened. */
export class ZFYanUpAlert extends ResultAlert<{ item: Eye; attr: string }> {
  static override readonly S_NAME: string = 'ZFYanUpAlert'

  protected result(): Result {
    const { item, attr } = this.adata
    const source = Tools.get_item_res(itemtype.ITEM, item.equip_id)
    const title = Tools.format(Lang.formation_eye_open, item.name)
    return { title, picture: { source, width: SIZE, height: SIZE }, lines: [], note: attr }
  }
}
