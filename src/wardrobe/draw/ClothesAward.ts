/*
 * Looks up one cloth by its id and reveals it as a single reward, together with a text of the
 * attribute that it adds.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { attrAll } from '#core/battle/attr/keys'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { RevealAlert } from '#ui/alerts/RevealAlert'

/** Shows a cloth that she has just been given. */
export class ClothesAward extends RevealAlert<{ cid: number }> {
  static override readonly S_NAME = 'ClothesAward'
  static override readonly oz_support = () => ['api.CLOTH']

  override init_view_by_type(): void {
    const { cid: id } = this.adata
    const { add_type = 1, add_num = 0 } = ApiTool.getAPINode('CLOTH', { id }) ?? {}
    // add_type counts from 1 and attrAll from 0, so type 3 reads index 2; a type of 0 is taken as
    // 1.
    const attr = attrAll[(add_type || 1) - 1] ?? ''
    this.ok_b.label = Lang.elfcl03
    this.reveal([{ type: itemtype.CLOTH, id, is_xy: true }], AttrTools.attr_gain(attr, add_num))
  }
}
