/*
 * Previews a gem at full growth, before it is composed: its face, level and stars on top and one
 * of two pages below. The tabs and the pages share the keys sj and sm, and a tap on a tab shows
 * the page of that key with the same adata.
 */
import { gem_ui_name } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GemTools } from '#hero/state/gems/gem_tools'
import { gem_record } from '#hero/state/gems/record'
import { popup } from '#ui/base/view'
import { Panels } from '#ui/growth/Panels'
import { GemCSSX } from './GemCSSX'
import skin from './GemMixYL.skin.xml'
import { GemMixYLEF } from './GemMixYLEF'

const { sj, sm } = gem_ui_name

/** What a gem that can be composed will be. */
export class GemMixYL extends popup(skin)<{ equip_gem: number }> {
  private pages: Panels<string, { equip_gem: number }> | undefined

  override init_view_by_type(): void {
    // Made before the tabs are set up and fresh_pop is called, as that would otherwise find no
    // pages and show nothing.
    this.pages = new Panels<string, { equip_gem: number }>(this.panel_g, {
      [sj]: () => new GemCSSX(),
      [sm]: () => new GemMixYLEF(),
    })
    const { equip_gem } = this.adata
    const gem = gem_record({ equip_gem })
    // An unknown kind has no record and is shown with level 0 and no stars.
    const { star: num = 0, level = 0 } = gem ? GemTools.full_grown(gem) : {}
    this.face.data = { type: itemtype.GEM, id: equip_gem }
    this.name_t.text = Tools.get_gem_name(equip_gem)
    this.desc_t.text = ApiTool.getAPINode('EQUIPGEM', { id: equip_gem })?.special_desc ?? ''
    this.level_t.text = `${Lang.djsx} ${level}`
    // The number and the total are equal, since this is the gem fully grown.
    this.stars.init_multiui({ num, total: num })
    const data = [
      { type: sj, txt: Lang.gemmix07 },
      { type: sm, txt: Lang.gemmix08 },
    ]
    this.tab_ui.set_list({ data }, () => this.fresh_pop())
    this.fresh_pop()
  }

  private fresh_pop(): void {
    this.pages?.show(String(this.tab_ui.type), this.adata)
  }
}
