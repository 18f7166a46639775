/*
 * Turns a washed roll into the contents of an alert: the old attributes against the new ones, and
 * one request for each answer. `offer_wash` opens it by name with the data in `Washed`.
 */
import type { savetype } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { type Roll, RollAlert } from '#hero/common/RollAlert'
import type { Rolled } from '#hero/common/RolledRender'

interface Washed {
  /** Of the embodiment. */
  id: number
  type: savetype
  old_attr: readonly Rolled[]
  new_attr: readonly Rolled[]
}

/** New attributes for one side of an embodiment. */
export class AttrSaveAlert extends RollAlert<Washed> {
  static override readonly S_NAME: string = 'AttrSaveAlert'

  protected roll(): Roll {
    const { id, type, old_attr, new_attr } = this.adata
    // The flag sent is one above the type: 0 goes out as 1.
    const choose = (is_save: number) => ({ t: OZ_NETS.CS_HS_SAVE, epi_id: id, active_flag: type + 1, is_save })
    return {
      title: Lang.huashen006[type] ?? '',
      hint: Lang.huashen007,
      keep: choose(1),
      discard: choose(0),
      before: [Lang.huashen008, old_attr],
      after: [Lang.huashen009, new_attr],
    }
  }
}
