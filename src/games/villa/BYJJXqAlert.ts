/*
 * Shows one piece of furniture in a popup: picture, name, kind and use, worth, size and how many
 * of it she owns. The piece's id is the popup's whole data, and the labels are written once, when
 * the view is set up.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { is_paper, piece_of } from '../state/villa/layout'
import skin from './BYJJXqAlert.skin.xml'

/** One piece of furniture, also one that she has not got. */
export class BYJJXqAlert extends popup(skin)<Cell | undefined> {
  static override readonly oz_support = () => ['api.FURNITURE']

  override init_view_by_type(): void {
    const piece = piece_of(Number(this.adata))
    // An id that stands for no piece leaves the view untouched.
    if (!piece) return
    this.piece_p.source = Tools.get_item_res(itemtype.UNIT, piece.id)
    this.name_t.text = piece.name
    // A piece without an interaction has no second part, and the filter drops it, so that no lone
    // dot follows the kind.
    this.kind_t.text = [Lang.furshop02[piece.type], piece.interaction && Lang.villa_uses[piece.interaction]]
      .filter(Boolean)
      .join(' · ')
    this.worth_t.text = `${Lang.furshop12}${amount_text(piece.stylish)}`
    this.size_t.text = is_paper(piece) ? '' : Tools.format(Lang.villa_size, piece.length, piece.width)
    this.owned_t.text = `${Lang.p0038}${retrv('BieYuanProxy').has_furn[piece.id] ?? 0}`
  }
}
