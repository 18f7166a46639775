/*
 * Popup for picking one hero from a paged list. A tap in the list only moves the local choice and
 * redraws; the server hears of it when she confirms. The list and the wording of a hero's role are
 * protected methods, so a subclass can replace them and keep the rest.
 */
import { get_hero, get_hero_type } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type HeroCardData, TeamHeroRender } from '#hero/common/TeamHeroRender'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import skin from './ActyTeamCZSelect.skin.xml'

const challenge = () => retrv('ActyTeamProxy')

/** Chooses the hero whom she brings into a challenge's room. */
export class ActyTeamCZSelect extends popup(skin) {
  static override readonly oz_support: () => readonly string[] = () => ['api.ACTZUDUITYPE']

  /**
   * Starts at the hero already brought, so confirming at once changes nothing.
   */
  private chosen = challenge().cur_cz_mid

  override init_view_by_type(): void {
    this.paged.list.renderer = TeamHeroRender
    this.oz_evter(this.paged.list, 'itemTap', this.choose)
    this.oz_evter(this.pick_b, 'touchTap', this.confirm)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.paged.set_data(this.heroes().map((hero) => ({ ...hero, team_xz: hero.mid === this.chosen })))
    const name = get_hero(this.chosen)?.hero_name
    // With no hero of that id the line is emptied, so no earlier name is left standing.
    this.chosen_t.text = name ? `${name} · ${this.role_of(this.chosen)}` : ''
  }

  /** Who may fight in the room, the strongest first. */
  protected heroes(): readonly HeroRecord[] {
    return retrv('HeroProxy').get_heroes_by_type('all')
  }

  /** What she is for. */
  protected role_of(mid: number): string {
    return Lang.zdtz16[get_hero_type(mid)] ?? ''
  }

  private choose({ item }: ListEvent<HeroCardData>): void {
    // An event without an item keeps the former choice.
    if (item) this.chosen = item.mid
    this.fresh_cview()
  }

  private confirm(): void {
    const { cur_cz_mid, act_id, is_ready } = challenge()
    // The unchanged choice is tested before readiness: a ready member can still close the popup
    // this way, and is refused only when she would really change her hero.
    if (this.chosen === cur_cz_mid) this.close_self()
    else if (is_ready) Tools.float(Lang.teamrole10)
    else Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_SEL_HERO, mid: this.chosen, act_id })
  }
}
