/*
 * Sets the attributes that a seat has beside those just rolled, and gives RollAlert the two
 * requests that settle the roll. The data holds the new attributes; the old ones are read from the
 * keepsake's record.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { type Roll, RollAlert } from '#hero/common/RollAlert'
import { rolled } from './rolled'

const KEEP = 1
const DISCARD = 2

/** A new roll of a keepsake's seat. `id` is the record's. */
export class XinWuXZAlert extends RollAlert<{ id: number; seat: number; add_pro: AttrObject }> {
  static override readonly S_NAME: string = 'XinWuXZAlert'

  protected roll(): Roll {
    const { id, seat, add_pro } = this.adata
    // The data names the record and not the hero, so the list is searched by id. If none is found,
    // the old side is empty.
    const own = retrv('XinWuProxy').xinwu_arr.find((keepsake) => keepsake.id === id)
    const shown = (attributes: AttrObject) => rolled(attributes, own?.hero_id ?? 0, seat)
    // Both answers are the same message and differ in the type alone: 1 puts the new roll on the
    // seat, 2 leaves the old one there.
    const choose = (type: number) => ({ t: OZ_NETS.CS_XINWU_CL_XZ, id, seat, type })
    return {
      title: Lang.xinwu057,
      hint: Lang.xinwu058,
      keep: choose(KEEP),
      discard: choose(DISCARD),
      before: [Lang.xinwu055, shown(own?.add_pro[seat] ?? {})],
      after: [Lang.xinwu056, shown(add_pro)],
    }
  }
}
