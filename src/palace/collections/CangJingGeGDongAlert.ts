/*
 * Shows one antique and pages through the others of the same act_id. The state kept is the type
 * and not the place, so turn looks the place up each time, moves it and fills the skin.
 * CangJingGeSWuAlert reuses all of this with another act_id.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './CangJingGeGDongAlert.skin.xml'
import { antique_record } from './tiles'

interface Antique {
  type: number
  /** It stands alone: there is no way to the others. */
  nochange?: boolean
}

/** An antique that she has dug up in the ruins. */
export class CangJingGeGDongAlert extends popup(skin)<Antique> {
  static override readonly S_NAME: string = 'CangJingGeGDongAlert'
  static override readonly oz_support = () => ['api.KAOGUANTIQUETYPE', 'api.KAOGUANTIQUE']

  /**
   * A subclass overrides this, so it must be read in methods, as turn does. A field initialiser
   * here would still see 533.
   */
  protected readonly act_id: number = 533
  private type = 0

  override init_view_by_type(): void {
    this.type = Number(this.adata.type)
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(1))
    this.turn(0)
  }

  private turn(by: number): void {
    const all = ApiTool.getAPINodes('KAOGUANTIQUETYPE', { act_id: this.act_id }) ?? []
    // From place 2 a step of 1 gives 3. A step past either end finds no row, and turn returns with
    // type unchanged; so does a step of 0 for an unknown type, at place -1.
    const place = all.findIndex(({ type }) => type === this.type) + by
    const shown = all[place]
    if (!shown) return
    this.type = shown.type
    const { record } = antique_record(this.act_id, shown.type)
    this.alert_title_t.text = shown.name
    this.bg_p.source = `cell-${shown.quality}_png`
    this.item_p.source = `antique${shown.type}_big_png`
    oz_grayfy(this.item_p, record > 0)
    this.record_t.text = Tools.format(Lang.hall_record, record)
    this.text_t.text = shown.text
    // An arrow needs both a neighbour on its side and an antique that does not stand alone.
    this.left_b.visible = !this.adata.nochange && place > 0
    this.right_b.visible = !this.adata.nochange && place < all.length - 1
  }
}
