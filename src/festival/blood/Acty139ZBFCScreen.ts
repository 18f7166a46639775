/*
 * Offers the pieces of one suit in exchange, beside a figure that wears it. The rows of BLOODZBFC
 * become wares, and each refresh builds them again, so that pieces she has come to own are counted
 * as bought.
 */
import { retrv } from '#core/facade/proxies'
import { or_untold } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { view } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import type { Ware } from '#ui/trade/exchange'
import { line_of } from '../state/blood/lines'
import skin from './Acty139ZBFCScreen.skin.xml'

/** The suit whose pieces are exchanged. */
const SUIT = 12
/** What is left of the stage's height beside her. */
const AROUND = 640

/** Pieces of a suit for what the draws of the blood lines bring besides. */
export class Acty139ZBFCScreen extends view(skin)<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty139ZBFCScreen'
  static override readonly oz_support = () => ['api.BLOODZBFC', 'api.CLOTH_SUIT_CONFIG']

  override screen_all = true

  override init_view(): void {
    const { act_id } = this.adata
    const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: SUIT })
    const name = suit?.suit_name ?? ''
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.show_suit
    // The figure takes the height that is left: a stage of 1280 gives it 640.
    this.oz_fit((height) => this.suits.stand(height - AROUND))
    // There is a single suit, so the index stays 0 and moving has nothing to do.
    this.suits.set_data({ suits: [SUIT], index: 0, moved: () => {} })
    // Going back is left to the blood line that the activity belongs to, which is asked to select
    // it.
    this.oz_evter(this.back_b, 'touchTap', () => line_of(act_id).checkSelect(act_id))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.shop.set_data([{ rows: ApiTool.getAPI('BLOODZBFC').map((row) => this.ware(row)) }])
  }

  private ware({ id, cloth_id, cost }: Row<'BLOODZBFC'>): Ware {
    return {
      award: `${itemtype.CLOTH}#${cloth_id}#1`,
      cost: or_untold(cost),
      limit: 1,
      bought: Number(!!retrv('ClothesProxy').get_cloth_detail(cloth_id)),
      order: id,
      judge: 'server',
      ask: { t: OZ_NETS.CS_ACTY75_ZBDH, id, act_id: this.adata.act_id },
    }
  }
}
