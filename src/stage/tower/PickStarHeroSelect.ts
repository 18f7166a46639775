/*
 * Shows her heroes in a searchable list, keeps the ids she has picked and sends them to the server
 * as the day's squad. A search replaces the heroes found, a tap adds or removes an id, and both
 * redraw the list and the counter from these two fields. Confirming sends the request, and the
 * window closes once a refresh finds select_time set.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { Chosen, Query } from '#hero/common/SearchBarUI'
import { RESONATING, TeamHeroRender } from '#hero/common/TeamHeroRender'
import type { HeroRecord } from '#hero/state/record'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { SQUAD } from '../state/tower_rules'
import skin from './PickStarHeroSelect.skin.xml'
import { climbing_rules } from './rules'

const BY_POWER = 12

/** She picks the squad of the day. Without one there is no climbing: who closes the window leaves the tower. */
export class PickStarHeroSelect extends popup(skin) {
  private found: readonly HeroRecord[] = []
  /**
   * Ids in the order of picking. The first ones come from the strongest heroes found, and a later
   * search leaves them alone, so a picked hero may be missing from the list shown.
   */
  private mine_team: number[] = []

  override init_view_by_type(): void {
    this.hero_list.list.renderer = TeamHeroRender
    this.oz_evter(this.hero_list.list, 'itemTap', ({ item }: ListEvent<HeroRecord>) => item && this.shangzhen(item.id))
    this.oz_evter(this.quere_b, 'touchTap', this.quren_click)
    this.oz_evter(this.tip_b, 'touchTap', () => Tools.pop_view('GeneralExplainAlert', { textFlow: climbing_rules() }))
    this.search_ui.set_data({
      options: Lang.jjcteam1,
      prompt: Lang.jjcteam5,
      filters: [Sx_Scene.sclx_ss, Sx_Scene.scxt_ss],
      found: (query) => this.search(query),
    })
    // The search must run first, since the preselection is cut from its result. It draws with
    // nobody picked, hence the second draw below.
    this.search({})
    this.mine_team = this.found.slice(0, SQUAD.least).map(({ id }) => id)
    this.draw()
  }

  override fresh_shaixuan(chosen: Chosen): void {
    this.search_ui.fresh_shaixuan(chosen)
  }

  /** It leaves, once the squad is chosen. */
  readonly by_name = true

  /** The squad has been accepted. */
  override fresh_cview(): void {
    if (retrv('PickStarProxy').select_time) play_then(this, 'ptcg', () => super.close_self())
  }

  override btn_click(event: TouchEvent): void {
    super.btn_click(event)
    Tools.scene_change('JingChengScreen')
  }

  private search({ name, filters }: Query): void {
    const found = retrv('HeroProxy').get_heroes_by_search(filters?.sclx, filters?.scxt, BY_POWER, name)
    // toSorted makes a new array, so the proxy's result keeps its order; a hero without zl counts
    // as 0 and sinks to the end.
    this.found = found.toSorted((one, other) => (other.zl ?? 0) - (one.zl ?? 0))
    this.draw()
    this.hero_list.turn_to(1)
  }

  private draw(): void {
    const { mine_team, found } = this
    this.hero_list.set_data(
      found.map((hero) => ({
        ...hero,
        team_xz: mine_team.includes(hero.id),
        stateres: hero.resonance_mid ? RESONATING : '',
      })),
    )
    const picked = `${Lang.pickstar004}\n{0${mine_team.length}0}/${SQUAD.most}`
    this.tishi_t.textFlow = Tools.setKeywordColor2(picked, [mine_team.length < SQUAD.most ? colors.red : colors.green])
  }

  private shangzhen(id: number): void {
    const { mine_team } = this
    // A picked hero can go only while more than the least are picked; with exactly the least, she
    // has to add another before dropping one.
    if (mine_team.includes(id)) {
      if (mine_team.length <= SQUAD.least) Tools.float(Lang.pickstar005)
      else this.mine_team = mine_team.filter((other) => other !== id)
    } else if (mine_team.length < SQUAD.most) mine_team.push(id)
    else Tools.float(Lang.pickstar006)
    this.draw()
  }

  private quren_click(): void {
    const { mine_team } = this
    const send = (): void => Tools.cs_data({ t: OZ_NETS.CS_TOWER_HERO, select_team: mine_team.join('|') })
    // Once the squad stands there is nothing left to send. Otherwise too few are refused, a full
    // squad goes out at once, and a size in between is asked about first.
    if (retrv('PickStarProxy').select_time) super.close_self()
    else if (mine_team.length < SQUAD.least) Tools.float(Lang.pickstar005)
    else if (mine_team.length === SQUAD.most) send()
    else Tools.ask_first(Lang.pickstar008, send)
  }
}
