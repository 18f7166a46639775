/*
 * Lists the consorts and the goods that fate points buy, on a tab apiece. init_view sets
 * renderers, shop rows and tabs once. fresh_cview redraws from the open tab and show_sx, and runs
 * on opening, on a change of tab and when turn_over flips the cards.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FeiziRender } from '#palace/common/FeiziRender'
import { as_row } from '#palace/state/records'
import { view } from '#ui/base/view'
import { consort_of, is_here, offers } from './offers'
import { YFDHEquipRender } from './YFDHEquipRender'
import { YFDHHeroRender } from './YFDHHeroRender'
import skin from './YFDHScreen.skin.xml'

export class YFDHScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    ...FeiziRender.TABLES,
    'api.YFDHSHOP',
    'api.STAGE',
    `data.${OZ_NETS.CS_YXD_DATA}`,
  ]

  override screen_all = true
  private show_sx = false

  override init_view(): void {
    this.consort_list.renderer = YFDHHeroRender
    this.back_ui.add_sm_btn('yfdh')
    this.oz_evter(this.back_ui, 'touchTap', () => Tools.scene_change('StoryScreen'))
    this.oz_evter(this.ckan_b, 'touchTap', this.turn_over)
    this.points_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.yfd}`)
    this.shop.set_data([{ rows: ApiTool.getAPI('YFDHSHOP') }], YFDHEquipRender)
    this.tab_ui.set_list({ data: [0, 1].map((type) => ({ type, txt: Lang.fate_tabs[type] })) }, this.fresh_cview, this)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { show_sx } = this
    // Tab 1 shows the shop, any other selection the consorts, so the two never show together.
    this.shop.visible = this.tab_ui.selectedIndex === 1
    this.consort_g.visible = !this.shop.visible
    this.ckan_b.label = Lang.xuemai03[show_sx ? 1 : 0]
    // Those not here yet come first, and within each group the lower chapter. Chapters 5 (here), 9
    // and 2 end as 2, 9, 5. The sort works in place, which is harmless to the table because
    // offers() filters into a new array.
    this.consort_list.data = offers()
      .sort((a, b) => Number(is_here(a)) - Number(is_here(b)) || a.unlock_chapter - b.unlock_chapter)
      .map((offer) => ({ ...as_row(consort_of(offer)), offer, show_sx }))
  }

  private turn_over(): void {
    this.show_sx = !this.show_sx
    this.fresh_cview()
  }
}
