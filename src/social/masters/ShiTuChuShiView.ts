/*
 * Shows the apprentice's face, the price of the feast and the awards of both grades, and sends the
 * chosen grade with the apprentice's id. The price is only displayed here; the request carries no
 * sum.
 */
import type { PlayerCard } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { face_of, known } from '../state/face'
import { FEAST_PRICE, GRADUATION_AWARDS, graduation } from '../state/schools'
import skin from './ShiTuChuShiView.skin.xml'

/** The master lets an apprentice graduate, with a feast or without. The answer closes it. */
export class ShiTuChuShiView extends popup(skin)<PlayerCard> {
  override init_view_by_type(): void {
    const { user_id: id } = this.adata
    const face = face_of(known(this.adata))
    // Returns a handler and sends nothing yet, so each button keeps its own grade and both share
    // the id read at opening.
    const see_off = (grade: graduation) => () => Tools.cs_data({ t: OZ_NETS.CS_SHITU_CHUSHI, id, grade })
    this.tx_ui.show(face)
    this.name_t.text = face.name
    this.price_t.text = String(FEAST_PRICE)
    this.plain.set_data(GRADUATION_AWARDS[graduation.plain])
    this.feast.set_data(GRADUATION_AWARDS[graduation.feast])
    this.oz_evter(this.plain_b, 'touchTap', see_off(graduation.plain))
    this.oz_evter(this.feast_b, 'touchTap', see_off(graduation.feast))
  }
}
