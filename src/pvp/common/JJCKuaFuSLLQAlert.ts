import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './JJCKuaFuSLLQAlert.skin.xml'

/** So many fights against a boss she has been given. */
export class JJCKuaFuSLLQAlert extends popup(skin)<number> {
  override init_view_by_type(): void {
    this.count_t.text = `+${this.adata}`
    this.text_t.text = Tools.format(Lang.kfjjc508, this.adata)
  }
}
