import { get_hero } from '#core/battle/lookup'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { go, popup } from '#ui/base/ways'
import { type HeroPage, hero_pages } from '../state/series/pages'
import skin from './ActyQYXLHeroUI.skin.xml'

/** Longer names are written smaller. */
const SLIP = 110

/** Looks at the heroes of a series, one after the other. */
export class ActyQYXLHeroUI extends widget(skin) {
  private pages: readonly HeroPage[] = []
  private cur_page = 0

  override pre_init(): void {
    this.oz_evter(this.left_b, 'touchTap', () => this.change_page(this.cur_page - 1))
    this.oz_evter(this.right_b, 'touchTap', () => this.change_page(this.cur_page + 1))
    this.oz_evter(this.info_b, 'touchTap', () => this.preview())
    this.oz_evter(this.siyu_b, 'touchTap', () =>
      Tools.pop_view('XueTongAlert', { mid: this.pages[this.cur_page]?.hero ?? 0 }),
    )
  }

  init_hero_data(series: number): void {
    this.pages = hero_pages(series)
    this.when_ready(() => this.change_page(0))
  }

  private change_page(page: number): void {
    const shown = this.pages[page]
    if (!shown) return
    const { hero, skin: look, gem, awards: things } = shown
    const name = ApiTool.getAPINode('SKIN', { id: look })?.skin_name ?? get_hero(hero)?.hero_name ?? ''
    this.cur_page = page
    this.left_b.visible = page > 0
    this.right_b.visible = page < this.pages.length - 1
    this.figure_p.source = Tools.get_mn_res(hero, 'lh', look)
    this.name_t.text = name
    this.name_t.size = Math.min(40, Math.floor(SLIP / (name.length || 1)))
    this.kind_t.text = look ? (get_hero(hero)?.hero_name ?? '') : Lang.series_hero_kind
    this.awards.set_data([
      ...(gem ? [{ type: itemtype.GEM, id: gem, num: 1 }] : []),
      ...(things === '0' ? [] : awards.get_award(things)),
    ])
  }

  private preview(): void {
    const { hero = 0, skin: look = 0 } = this.pages[this.cur_page] ?? {}
    const row = ApiTool.getAPINode('SKIN', { id: look })
    if (row) go(popup('CsjxYL', { mid: hero, form: row.type, talent: row.talent }))
    else Tools.pop_view('HeroInfoView', { hero })
  }
}
