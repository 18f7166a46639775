import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { hg_sj } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { view } from '#ui/base/view'
import { ShiJianRender2 } from './ShiJianRender2'
import skin from './ShiJianScreen.skin.xml'

const SIZE = 4
/** The one tab lists everything. */
const event_type = hg_sj.lianyin + 1

/** The palace's log. */
export class ShiJianScreen extends view(skin)<{ page?: number } | undefined> {
  static override readonly oz_support = () => [
    ...['api.HGTHINGS', 'api.PINLI', 'api.JINJI', 'api.HY_DISTRICT'],
    ...[OZ_NETS.CS_SHIJIAN_INFO, OZ_NETS.CS_YXD_DATA, OZ_NETS.CS_HZS_DATA].map((request) => `data.${request}`),
  ]

  /** The page that was last asked for. */
  private page = 1
  private returns = false

  override init_view(): void {
    const { back_ui, paged } = this
    this.page = this.adata?.page ?? 1
    this.returns = this.page > 1
    const kind = Lang.sjian016[event_type]
    back_ui.btitle = Lang.sjian_list[0]
    this.tab_ui.set_list({ data: [{ txt: Lang.event_tab }] })
    this.tip_t.text = Tools.format(Lang.sjian025, kind)
    paged.list.renderer = ShiJianRender2
    paged.empty = Tools.format(Lang.sjian027, kind)
    paged.refreshSkin()
    this.oz_evter(back_ui.back_b, 'touchTap', this.back_click)
    this.fresh_cview()
  }

  /** It asks for its page again. */
  readonly by_name = true

  /** Only the reply shows a page; every other refresh asks for it again. */
  override fresh_cview(body?: 'page'): void {
    const { sjian_info, sj_total_num } = retrv('PalaceProxy')
    if (body !== 'page') return void Tools.cs_data(this.ask(this.page))
    const shown = this.page
    const count = Math.ceil(sj_total_num / SIZE)
    if (this.returns) {
      // The page that she left is here already: turning to it asks for nothing.
      this.returns = false
      this.paged.set_data({ count, rows: () => sjian_info })
      this.paged.turn_to(shown)
    }
    this.paged.set_data({
      count,
      rows: (page) => (page === shown && page === this.page ? sjian_info : undefined),
      ask: (page) => this.ask(page),
    })
    Tools.cs_data({ t: OZ_NETS.CS_SHIJIAN_RED_DEAL, event_type })
  }

  /** She follows one event after another from the same page. */
  override way_back() {
    return { page: this.page }
  }

  private ask(page: number) {
    this.page = page
    return { t: OZ_NETS.CS_SHIJIAN_NEW, event_type, page, size: SIZE }
  }

  private back_click(): void {
    retrv('PalaceProxy').sjian_ly_info = undefined
    Tools.scene_change(LayerManager.came_from === 'PalaceScreen' ? 'PalaceScreen' : 'MainScreen')
  }
}
