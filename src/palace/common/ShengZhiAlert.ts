import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './ShengZhiAlert.skin.xml'

interface Decree {
  /**
   * 3 a granted name, 6 to 9 the fate of a captive and 16 one who stays, 11 and 18 a new name of the empress and of a
   * child, 12 a promotion, 14 and 17 the gardens.
   */
  type: 3 | 6 | 7 | 8 | 9 | 11 | 12 | 14 | 16 | 17 | 18
  name: string
  /** Titles of ranks: hers, and those before and after a promotion. */
  weifen?: string | number
  old_wf?: string
  new_wf?: string
  cizi?: string
  /** A garden's building. */
  t_name?: string
  /** Done once it is gone, however it was closed. */
  after?: () => void
}

/** Announces what the empress has decided. */
export class ShengZhiAlert extends popup(skin)<Decree> {
  override init_view_by_type(): void {
    const { type, name, weifen = '', cizi = '', old_wf = '', new_wf = '', t_name = '' } = this.adata
    this.decree_t.text = Tools.format(Lang.decrees[type], name, weifen, cizi, old_wf, new_wf, t_name)
  }

  override btn_click(): void {
    this.close_self()
  }

  override on_remove(): void {
    this.adata.after?.()
  }
}
