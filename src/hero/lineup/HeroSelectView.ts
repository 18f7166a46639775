/*
 * Lists heroes either to open one or to put together a lineup, depending on `type`. A search fills
 * `found`, and `fresh_data` turns it into cards marked from `mine_team` and the substitutes, so it
 * has to run after any change to these. Taps go through `tapped`, which sends them to rebirth, to
 * the lineup or to the hero's own page. Picks stay local until the confirming button sends them,
 * and closing in any other way asks first if they differ from the team at the start.
 */
import { hero_name } from '#core/battle/lookup'
import { AppConfig } from '#core/config/AppConfig'
import type { Mediator } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { Chosen, Query } from '../common/SearchBarUI'
import { RESONATING, SUBSTITUTE, TeamHeroRender } from '../common/TeamHeroRender'
import { LINEUP_SIZE } from '../state/lineups'
import type { HeroRecord } from '../state/record'
import skin from './HeroSelectView.skin.xml'

interface SelectParam {
  /** Not 0: she picks the heroes of a lineup, beginning with `team`. */
  type?: number
  /**
   * The ids may come as strings or numbers; they are turned into numbers so that they can be
   * matched with the records' ids.
   */
  team?: readonly Id[]
  /** Whose substitutes are marked. */
  team_id?: number
  /** Record ids that are not listed. */
  noselect?: readonly Id[]
  /** For a keepsake's transfer: 1 its source, 2 its target, who must have this talent. */
  zstype?: number
  /**
   * Compared when `zstype` is 2.
   */
  talent?: number
}

const SUPPORTERS_LAST = 2
const TRANSFER_TALENT = 4
const TRANSFER_TARGET = 2
const RELEASE = 1

/** All her heroes: to look at one, or to pick those of a lineup. */
export class HeroSelectView extends popup(skin)<SelectParam | undefined> implements Mediator {
  private readonly picks = !!this.adata?.type
  private readonly old_team = (this.adata?.team ?? []).map(Number)
  /**
   * A copy, because picks are pushed into it while `old_team` must stay as it was for the
   * comparison on closing.
   */
  private mine_team = [...this.old_team]
  private found: readonly HeroRecord[] = []
  /** The hero whose tap waits until she is no substitute any more. */
  private dzchange: HeroRecord | undefined

  override init_view_by_type(): void {
    this.currentState = this.picks ? 'pick' : ''
    if (this.picks) this.alert_title_t.text = Lang.hero_pick
    this.hero_list.list.renderer = TeamHeroRender
    this.oz_evter(this.hero_list.list, 'itemTap', ({ item }: ListEvent<HeroRecord>) => item && this.tapped(item))
    this.oz_evter(this.quere_b, 'touchTap', this.quren_click)
    this.search_ui.set_data({
      options: Lang.jjcteam1,
      prompt: Lang.jjcteam5,
      filters: [Sx_Scene.sclx_ss, Sx_Scene.scxt_ss],
      found: (query) => this.search(query),
    })
    // Registers for the notice that `handleNotification` answers, without which a hero waiting in
    // `dzchange` would not be picked.
    this.oz_mediator(this)
    this.search({})
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.CHECK_TEAM]
  }

  /**
   * The waiting hero is cleared before she is picked, so a later notice cannot pick or drop her
   * again. `shangzhen` runs all its tests anew, as the lineup may have changed meanwhile. Without
   * a waiting hero the cards are just redrawn.
   */
  handleNotification(): void {
    const hero = this.dzchange
    this.dzchange = undefined
    if (hero) this.shangzhen(hero)
    this.fresh_data()
  }

  override fresh_shaixuan(chosen: Chosen): void {
    this.search_ui.fresh_shaixuan(chosen)
  }

  override close_self(): void {
    const { old_team, mine_team } = this
    // With equal lengths, one old id that is missing proves a change: 1, 2, 3 against 1, 3, 4
    // lacks 2. The order is not compared, so 3, 1, 2 counts as unchanged.
    const changed = mine_team.length !== old_team.length || old_team.some((id) => !mine_team.includes(id))
    if (changed) Tools.ask_first(Lang.h0085, () => super.close_self())
    else super.close_self()
  }

  private search({ name, filters }: Query): void {
    this.found = retrv('HeroProxy').get_heroes_by_search(filters?.sclx, filters?.scxt, SUPPORTERS_LAST, name)
    this.fresh_data()
    // A new search may have fewer pages than the one before, so the list goes back to the first.
    this.hero_list.turn_to(1)
  }

  private fresh_data(): void {
    const left_out = (this.adata?.noselect ?? []).map(Number)
    const card = (hero: HeroRecord) => {
      // Being a substitute outranks resonating, and being picked hides both labels.
      const state = this.main_of(hero) ? SUBSTITUTE : hero.resonance_mid ? RESONATING : ''
      const team_xz = this.mine_team.includes(hero.id)
      // The guide points at the first who is free.
      const seat = team_xz || state ? 'taken' : 'free'
      return { ...hero, team_xz, stateres: team_xz ? '' : state, seat }
    }
    this.hero_list.set_data(this.found.filter(({ id }) => !left_out.includes(id)).map(card))
    const all = retrv('HeroProxy').hero_arr.length
    const fighting = this.mine_team.length
    // True when every hero she owns is picked and places are still free, as with 3 heroes in a
    // larger lineup. The text then says so instead of giving the number owned.
    const lacks_heroes = this.picks && fighting === all && fighting < LINEUP_SIZE
    const owned = lacks_heroes ? Lang.hero_all_picked : `${Lang.elfcy029[2]}{0${all}0}`
    const picked = this.picks ? `\n${Tools.format(Lang.hero_picked, fighting, LINEUP_SIZE)}` : ''
    this.have_t.textFlow = Tools.setKeywordColor2(owned + picked, [colors.green])
  }

  /** The kind of hero whose substitute she is. */
  private main_of({ mid }: HeroRecord): string | undefined {
    // The keys are the heroes replaced and the values their substitutes, so this searches by value
    // and gives back the key. It is a string, and `ask_release` sends it as it is.
    const substitutes = retrv('HeroProxy').get_team_dz(this.adata?.team_id ?? 0)
    return Object.keys(substitutes).find((main) => substitutes[main] === mid)
  }

  private tapped(hero: HeroRecord): void {
    if (AppConfig.CURR_SCENE_ID === 'HeroBornScreen') this.for_rebirth(hero)
    else if (this.picks) this.shangzhen(hero)
    else {
      // `super` skips the question about unsaved picks, which does not arise when a hero is just
      // looked at.
      super.close_self()
      retrv('HeroProxy').set_chid(hero.id)
      retrv('HeroProxy').check_hero_xmgl_by_id(hero.id)
    }
  }

  private for_rebirth({ id, Talent }: HeroRecord): void {
    const { zstype, talent } = this.adata ?? {}
    // Both sides of a transfer need a talent of at least 4, and a target must also match the given
    // one: with 5 asked for, a hero of 4 or 6 is refused. Without `zstype` neither test applies.
    if (zstype && Talent < TRANSFER_TALENT) Tools.float(Lang.zs09)
    else if (zstype === TRANSFER_TARGET && Talent !== talent) Tools.float(Lang.zs10)
    else {
      super.close_self()
      Tools.fresh_view({ id, zstype }, 'HeroBornScreen')
    }
  }

  /**
   * The order of the tests matters. A picked hero is taken out before the size is looked at, or a
   * full lineup could not be changed. The size comes before the substitute, so nobody is asked to
   * release her for a lineup without room.
   */
  private shangzhen(hero: HeroRecord): void {
    const { mine_team } = this
    const main_id = this.main_of(hero)
    if (hero.resonance_mid) Tools.float(Tools.format(Lang.herogm10, hero_name(hero.resonance_mid)))
    else if (mine_team.includes(hero.id)) this.xiazhen(hero)
    else if (mine_team.length >= LINEUP_SIZE) Tools.float(Lang.h0084)
    else if (main_id) this.ask_release(hero, main_id)
    else mine_team.push(hero.id)
    this.fresh_data()
  }

  private xiazhen(hero: HeroRecord): void {
    // The last hero cannot be taken out, so a lineup being picked does not become empty by taps.
    if (this.mine_team.length > 1) this.mine_team = this.mine_team.filter((id) => id !== hero.id)
    else Tools.float(Lang.h0087)
  }

  private ask_release(hero: HeroRecord, main_id: string): void {
    const team_id = this.adata?.team_id ?? 0
    Tools.ask_first(
      Tools.format(Lang.dz17, Lang.elfcy032[team_id], hero_name(hero.mid)),
      () => {
        // Set when she agrees, not when the question appears, so declining leaves nobody waiting.
        // The pick itself follows in `handleNotification`.
        this.dzchange = hero
        Tools.cs_data({ t: OZ_NETS.CS_TEAM_DZ, type: RELEASE, team_id, main_id })
      },
      { setqueding: Lang.dz19, setquxiao: Lang.dz18 },
    )
  }

  private quren_click(): void {
    const { s_id } = retrv('HeroProxy')
    // `super` again, since the changed picks are about to be sent and the question about losing
    // them would be wrong here.
    super.close_self()
    // On the team screen the proxy takes over the new lineup; elsewhere it is sent straight to be
    // saved, with the ids joined as in 1|2|3.
    if (AppConfig.CURR_SCENE_ID === 'TeamScreen') retrv('HeroProxy').check_team(s_id, this.mine_team)
    else Tools.cs_data({ t: OZ_NETS.CS_SAVE_QUEUE, team_id: s_id, team: this.mine_team.join('|') })
  }
}
