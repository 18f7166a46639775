/*
 * Shows the heroes and the titles of a feast on two tabs of one popup. Both groups are filled once
 * at the start; afterwards draw only switches which is visible, along with the text and the label
 * of the button. The selected tab is the sole state, and go reads it again to decide where the
 * button leads.
 */
import { is_over } from '#activity/state/entry'
import { RoleXX } from '#battle/common/RoleXX'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './Acty245YLAlert.skin.xml'
import { ZXSYYLRender } from './ZXSYYLRender'

/** For the first places of the ranking. */
const TITLES = [8014, 8015]
const feast = () => retrv('ActyZXSYProxy')

/** What a feast can bring: its heroes, and the titles of those who lead. */
export class Acty245YLAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.TXNAME']

  override init_view_by_type(): void {
    const hosts = feast().feast?.hosts ?? []
    for (const mid of hosts) {
      const figure = this.heroes_g.addChild(Object.assign(new RoleXX({ mid }), { width: 270, height: 430 }))
      // Each figure sends the whole list and itself: with hosts 7 and 9, the second sends hero
      // '7|9' and cur_hero 9.
      const param = { act_id: feast().act_id, hero: hosts.join('|'), cur_hero: mid }
      this.oz_evter(figure, 'touchTap', () => Tools.pop_view('ZXSYHero', param))
    }
    for (const id of TITLES) this.titles_g.addChild(Object.assign(new ZXSYYLRender(), { data: { id } }))
    this.tab_ui.set_list(
      { data: Lang.feast_prizes.map((txt: string, type: number) => ({ txt, type })) },
      this.draw,
      this,
    )
    this.oz_evter(this.go_b, 'touchTap', this.go)
    this.draw()
  }

  private get titles(): boolean {
    return this.tab_ui.selectedIndex === 1
  }

  private draw(): void {
    this.heroes_g.visible = !this.titles
    this.titles_g.visible = this.titles
    this.way_t.text = this.titles ? Lang.zxsy134 : Lang.zxsy004[1]
    this.go_b.label = this.titles ? Lang.feast_doors.rank : Lang.feast_doors.shop
  }

  /**
   * The ranking opens even when the run is over or absent. The shop needs a run that still goes
   * on.
   */
  private go(): void {
    const { act_id, run } = feast()
    if (this.titles) Tools.pop_view('ZXSYRankAlert', { type: 2, net: [{ t: OZ_NETS.CS_ZXSY_RANK, act_id }] })
    else if (!run || is_over(run)) Tools.float(Lang.hd147)
    else Tools.scene_change('ZXSYShopScreen')
  }
}
