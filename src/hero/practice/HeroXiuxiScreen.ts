/*
 * Shows a strip of heroes and, for the selected one, a list of practice items. A tap on a head
 * changes the selected hero and redraws both lists through fresh_cview. That method joins the item
 * table with the bag and the hero's own record into rows, which the row renderer and its dialog
 * then use without further lookups. The hero list is read once, when the screen is created, so
 * positions in the strip keep matching it.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { most_practice, room_for } from '#hero/state/practising'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { view } from '#ui/base/view'
import { HeroBaseRender } from '#ui/cells/HeroBaseRender'
import { HeroXiuxiRender, type PracticeRow } from './HeroXiuxiRender'
import skin from './HeroXiuxiScreen.skin.xml'

const BY_RANK_AND_POWER = 3
const HEAD = 100

/** The practice items of one hero after another. */
export class HeroXiuxiScreen extends view(skin)<undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => ['api.HEROATTRADDEQUIP', 'api.HEROWEAPONJL']

  private readonly heroes = retrv('HeroProxy').get_heroes_by_type('all', BY_RANK_AND_POWER)
  /**
   * Must follow the field above, which it falls back on. With no heroes at all it stays undefined,
   * and fresh_cview then draws nothing.
   */
  private hero = retrv('HeroProxy').get_chero_info() ?? this.heroes[0]

  override init_view(): void {
    const { hero_list, hero } = this
    this.back_ui.add_sm_btn(sm_type.hero_practice)
    hero_list.renderer = HeroBaseRender
    this.item_list.renderer = HeroXiuxiRender
    this.oz_evter(hero_list, 'itemTap', ({ itemIndex }: ListEvent) => {
      this.hero = this.heroes[itemIndex]
      this.fresh_cview()
    })
    this.oz_evter(this.jl_b, 'touchTap', () => this.hero && Tools.pop_view('HeroXXJLAlert', { hero: this.hero }))
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => router.check_screen('TeamScreen'))
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
    // Scrolling waits until the list has been shown, and goes to the hero that was selected at
    // opening.
    if (hero) hero_list.onceShown(() => hero_list.scrollTo(this.heroes.indexOf(hero)))
  }

  override fresh_cview(): void {
    const { hero } = this
    if (!hero) return
    // Heads get copies, so the size and the selection mark are not written into the heroes' own
    // records. Selection compares by identity, hence hero must be an element of this list for a
    // head to be marked.
    this.hero_list.data = this.heroes.map((each) => ({ ...each, chicun: HEAD, fate_slt: each === hero }))
    this.item_list.data = ApiTool.getAPI('HEROATTRADDEQUIP').map(
      ({ equip_id }): PracticeRow => ({
        equip_id,
        itemnum: Tools.get_item_num(equip_id),
        mid: hero.mid,
        has: hero.practice[equip_id] ?? 0,
        max: most_practice(hero),
        redu: room_for(hero, equip_id),
      }),
    )
    this.name_t.text = hero_name(hero.mid)
    this.refined_t.text = Tools.format(Lang.practice_refined, hero.practice_refining)
  }
}
