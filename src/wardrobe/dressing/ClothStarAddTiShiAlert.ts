import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './ClothStarAddTiShiAlert.skin.xml'

/** Her new clothes have brought so many stars. */
export class ClothStarAddTiShiAlert extends popup(skin)<number> {
  override init_view_by_type(): void {
    this.added_t.text = Tools.format(Lang.cloth_stars_added, this.adata)
  }
}
