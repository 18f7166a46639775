import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import type { TreasureRecord } from '#hero/state/gems/treasure'
import { popup } from '#ui/base/view'
import { Panels } from '#ui/growth/Panels'
import { DissolveUI } from './DissolveUI'
import { RefineUI } from './RefineUI'
import skin from './ZhenBaoJLALert.skin.xml'

export interface Refined {
  /** The key of a free stack, or of a treasure in the gem. */
  item: string
  gem_id?: number
}

/** Refines a treasure, and dissolves others into the dust that this takes. */
export class ZhenBaoJLALert extends popup(skin)<Refined> {
  static override readonly oz_support = () => [...GEM_NEEDS]

  private item = this.adata.item
  private readonly dissolving = new DissolveUI()
  private pages: Panels<number, TreasureRecord> | undefined

  override init_view_by_type(): void {
    this.pages = new Panels(this.page_g, { 0: () => new RefineUI(), 1: () => this.dissolving })
    const data = Lang.gemxq033.map((txt: string, type: number) => ({ type, txt }))
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
    this.oz_evter(this.tip_b, 'touchTap', () => Tools.show_tip(this.tip_b, { type: 'text', text: Lang.zhenbaojl28 }))
    this.fresh_cview()
  }

  /** A treasure that was refined out of a stack has a new key. */
  override fresh_cview({ type, was, now = '' }: { type?: 'rongjie'; was?: string; now?: string } = {}): void {
    if (type === 'rongjie') this.dissolving.clear()
    if (this.item === was) this.item = now
    this.pages?.show(Number(this.tab_ui.type), retrv('HeroProxy').get_zhenbao_by_id(this.item, this.adata.gem_id))
  }
}
