import { pack_price } from '#core/tools/packs'
import type { OfferedPack } from '#ui/trade/PackRowRender'
import { Acty146LibaoRender } from '../common/Acty146LibaoRender'
import type { PackRow } from '../common/packs'

/** A pack of the spirit pools: the cheapest comes first. */
export class ElfPackRender extends Acty146LibaoRender {
  static override readonly S_NAME = 'ElfPackRender'

  override look(row: PackRow): OfferedPack {
    return { ...super.look(row), order: pack_price(row.price).paid }
  }
}
