import { type OfferedPack, PackRowRender } from '#ui/trade/PackRowRender'
import { offered, type PackRow } from './packs'

/** A gift pack of an event in a list. */
export class Acty146LibaoRender extends PackRowRender<PackRow> {
  static override readonly S_NAME: string = 'Acty146LibaoRender'

  override look(row: PackRow): OfferedPack {
    return offered(row)
  }
}
