/*
 * Picks the hero who stands in for one hero of a lineup. The choice lives in `chosen` until it is
 * confirmed, and `present_one` keeps what held when the view opened. Taps change `chosen` and draw
 * the list again; `confirm` compares the two to decide between closing, setting and releasing.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { SUBSTITUTE, TeamHeroRender } from '../common/TeamHeroRender'
import type { HeroRecord } from '../state/record'
import skin from './HeroDZView.skin.xml'

const SET = 0
const RELEASE = 1

/** Chooses who steps in for a hero of a lineup. A tap on the chosen one leaves the place free. */
export class HeroDZView extends popup(skin)<{ mid: number; team_id: number }> {
  private readonly substitutes = retrv('HeroProxy').get_team_dz(this.adata.team_id)
  /** Kinds of heroes, 0 for nobody. */
  private readonly present_one = retrv('HeroProxy').substitute_of(this.adata.team_id, this.adata.mid)?.mid ?? 0
  /**
   * This must stay below `present_one`, as fields are filled from top to bottom.
   */
  private chosen = this.present_one

  override init_view_by_type(): void {
    this.hint_t.text = Tools.format(Lang.substitute_hint, hero_name(this.adata.mid))
    this.paged.list.renderer = TeamHeroRender
    this.oz_evter(this.paged.list, 'itemTap', ({ item }: ListEvent<HeroRecord>) => item && this.choose(item))
    this.oz_evter(this.pick_b, 'touchTap', this.confirm)
    this.draw()
  }

  private serves_another({ mid }: HeroRecord): boolean {
    // The present substitute of this very hero is also among the values, so she is let through
    // first; otherwise she could not be tapped to free the place.
    return mid !== this.present_one && Object.values(this.substitutes).includes(mid)
  }

  private draw(): void {
    const hproxy = retrv('HeroProxy')
    const fighting = hproxy.fighters_of(this.adata.team_id).heroes
    // Heroes who fight in this lineup, the same kind as the hero to be replaced, and resonating
    // heroes cannot step in. Substitutes of others stay listed, but marked.
    const free = hproxy
      .get_heroes_by_type('all')
      .filter(({ id, mid, resonance_mid }) => !fighting.includes(id) && mid !== this.adata.mid && !resonance_mid)
    this.paged.set_data(
      free.map((hero) => ({
        ...hero,
        team_xz: hero.mid === this.chosen,
        stateres: this.serves_another(hero) ? SUBSTITUTE : '',
      })),
    )
    this.chosen_t.text = this.chosen ? `${Lang.dz09[1]}：${hero_name(this.chosen)}` : Lang.substitute_nobody
  }

  private choose(hero: HeroRecord): void {
    if (this.serves_another(hero)) Tools.float(hero_name(hero.mid) + Lang.dz13)
    else this.chosen = hero.mid === this.chosen ? 0 : hero.mid
    this.draw()
  }

  /**
   * Closing is left to the case where nothing has changed. If 5 stood in and 8 is chosen, 8 is
   * set; if 5 was tapped off, `chosen` is 0 and the place is released.
   */
  private confirm(): void {
    const request = { t: OZ_NETS.CS_TEAM_DZ, team_id: this.adata.team_id, main_id: String(this.adata.mid) }
    if (this.chosen === this.present_one) this.close_self()
    else if (this.chosen) Tools.cs_data({ ...request, type: SET, secondary_id: String(this.chosen) })
    else Tools.cs_data({ ...request, type: RELEASE })
  }
}
