/*
 * Lists the pieces in stock that fit one slot, and asks the server to put on the one that is
 * tapped. The hero and the slot come from the caller.
 */
import { in_stock } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { pieces_for } from '#hero/state/awakening/six_paths_gear'
import { popup } from '#ui/base/view'
import skin from './LDPackAlert.skin.xml'
import { PieceRender } from './PieceRender'

/**
 * Goes into the `type` field of CS_LDZB. SixPathsUI sends 1 in the same field, without an
 * equip_id, so the two values must stay distinct.
 */
const PUT_ON = 2

/** What she has for a slot of a hero's six paths: a tap puts it on. */
export class LDPackAlert extends popup(skin)<{ equip_id: Id; seat: string; mid: number }> {
  static override readonly oz_support = () => ['api.LDEQUIP']

  override init_view_by_type(): void {
    const { seat, mid } = this.adata
    const pieces = pieces_for(seat, in_stock)
    this.empty_t.visible = !pieces.length
    this.piece_list.renderer = PieceRender
    this.piece_list.data = pieces.map(({ equip_id }) => ({ id: equip_id }))
    this.oz_evter(this.piece_list, 'itemTap', ({ item }: ListEvent<{ id: Id }>) => {
      if (item) Tools.cs_data({ t: OZ_NETS.CS_LDZB, mid, type: PUT_ON, equip_id: item.id })
    })
  }
}
