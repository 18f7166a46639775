import { itemtype } from '#core/names/items'
import { GetWayView } from './GetWayView'

/** Where the book and the gem of a mixture are to be had. */
export class TicketGetWayEquip extends GetWayView {
  static override readonly S_NAME = 'TicketGetWayEquip'

  constructor({ gem_id = 0, book_id = 0 } = {}) {
    const book = { type: itemtype.ITEM, id: book_id }
    super({ arr: gem_id ? [book, { type: itemtype.GEM, id: gem_id }] : [book] })
  }
}
