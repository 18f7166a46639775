/*
 * Presents one completed suit and, when removed, passes the next one on to the wardrobe. Opening
 * records the suit's id as shown; removal reads the first id of show_suit_id, so suits follow one
 * another instead of piling up.
 */
import { retrv } from '#core/facade/proxies'
import { TZShowAlert } from '../common/TZShowAlert'
import type { pool_kind } from '../state/pool_rules'

interface CompleteSuit {
  /** Of the pool. */
  id: number
  dress: readonly number[]
  name: string
  level: number
  type: pool_kind
}

/** Shows a suit that a draw has completed; then the next one. */
export class TZShowAlert2 extends TZShowAlert<CompleteSuit> {
  static override readonly S_NAME = 'TZShowAlert2'

  override eject = 1
  override fullcover = false

  override init_view_by_type(): void {
    const { id, name, level } = this.adata
    retrv('ClothesProxy').has_show_suit_id.push(id)
    this.name_t.text = name
    this.stars.init_multiui({ num: level })
    super.init_view_by_type()
  }

  protected override get worn(): readonly number[] {
    return this.adata.dress
  }

  protected override onRemoved(): void {
    super.onRemoved()
    const wardrobe = retrv('ClothesProxy')
    // With no id left in the list, undefined is passed.
    wardrobe.shwo_tz_alert(wardrobe.show_suit_id[0], this.adata.type)
  }
}
