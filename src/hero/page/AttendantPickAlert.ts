/*
 * Lists the candidates for a hero's free place, keeps one of them as chosen and sends that choice.
 * The places are built once on opening. Both the preselection and later taps go through choose,
 * which redraws list, text and button together, and send reads what choose has stored.
 */
import { retrv } from '#core/facade/proxies'
import type { GuanLianType } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { link_of } from '#hero/state/attending'
import type { HeroRecord } from '#hero/state/record'
import { full_name, type Person } from '#palace/state/records'
import { popup } from '#ui/base/view'
import skin from './AttendantPickAlert.skin.xml'
import { AttendantRender, type Place } from './AttendantRender'

/** The palace's list of all candidates, and the order of the first who is not able. */
const EVERYBODY = 1
const UNABLE = 2

/** Chooses who takes a free place. */
export class AttendantPickAlert extends popup(skin)<{ hero: HeroRecord; flag: GuanLianType }> {
  private places: Place[] = []
  private chosen: Person | undefined

  override init_view_by_type(): void {
    const { hero, flag } = this.adata
    // Called for its effect on the proxy, as the result is dropped, so it has to stay ahead of
    // reading the list from the same proxy.
    retrv('PalaceProxy').pre_pq_team(retrv('HeroProxy').get_hero_whgl(hero.id, flag))
    // A pq_order of 2 takes the first reason and 3 the second. An order of 1 gives index -1, hence
    // no reason, and she can be chosen.
    this.places = retrv('PalaceProxy')
      .get_pq_arr_by_type(EVERYBODY)
      .map((who) => ({ who, reason: Lang.link_reasons[who.pq_order - UNABLE] }))
    this.hint_t.text = Lang.link_rule
    this.paged.list.renderer = AttendantRender
    // Tapping somebody with a reason just floats that reason and leaves the earlier choice as it
    // was.
    this.oz_evter(this.paged.list, 'itemTap', ({ item }: ListEvent<Place>) =>
      item?.reason ? Tools.float(item.reason) : this.choose(item?.who),
    )
    this.oz_evter(this.pick_b, 'touchTap', this.send)
    // If everybody has a reason, this passes undefined, which marks no row and disables the
    // button.
    this.choose(this.places.find(({ reason }) => !reason)?.who)
  }

  private choose(who: Person | undefined): void {
    this.chosen = who
    this.paged.set_data(this.places.map((place) => ({ ...place, chosen: place.who === who })))
    // The text for nobody needs candidates of whom none is chosen; with an empty list the line
    // stays blank.
    const nobody = this.places.length ? Lang.xuemai08 : ''
    this.chosen_t.text = who ? `${full_name(who)}  ${Tools.format(Lang.link_charm, who.meili)}` : nobody
    this.pick_b.enabled = !!who
  }

  private send(): void {
    const { hero, flag } = this.adata
    // The request names the hero by mid, unlike the lookup on opening, which uses the id.
    if (this.chosen) Tools.cs_data({ t: OZ_NETS.CS_SHICONG_PAIQIAN, hero_id: hero.mid, flag, ...link_of(this.chosen) })
    this.close_self()
  }
}
