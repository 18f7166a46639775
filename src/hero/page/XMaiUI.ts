/*
 * Shows the places of the current hero for one type of link, whether taken, free or opening later,
 * and sends the requests that fill or clear them with one key. fresh_pop draws it all from the
 * proxies and is called again when the type changes. The tap handlers depend on the hero it has
 * stored and on the type selected in the list.
 */
import { get_wenhua } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { GuanLianType, gl2wh, xmt_arr } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { places_of } from '#hero/state/attending'
import type { HeroRecord } from '#hero/state/record'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { AttendantRender, type Place } from './AttendantRender'
import skin from './XMaiUI.skin.xml'

/** The places of those who attend the current hero. */
export class XMaiUI extends widget(skin) {
  private hero: HeroRecord | undefined

  private get flag(): GuanLianType {
    return Number(this.type_list.type)
  }

  override pre_init(): void {
    // The hero and the flag are read at the tap, not when the handler is made, so the request fits
    // what is drawn. Before the first fresh_pop there is no hero and nothing is sent.
    const ask = (t: typeof OZ_NETS.CS_SHICONG_YJPQ | typeof OZ_NETS.CS_SHICONG_QXYJPQ) => () =>
      this.hero && Tools.cs_data({ t, hero_id: this.hero.mid, flag: this.flag })
    this.place_list.renderer = AttendantRender
    this.oz_evter(this.place_list, 'itemTap', ({ item }: ListEvent<Place>) => item && this.tapped(item))
    this.oz_evter(this.link_b, 'touchTap', ask(OZ_NETS.CS_SHICONG_YJPQ))
    this.oz_evter(this.recall_b, 'touchTap', ask(OZ_NETS.CS_SHICONG_QXYJPQ))
  }

  fresh_pop(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    if (!hero) return
    this.hero = hero
    // Types for which this hero has no place are left out of the choice.
    const kinds = xmt_arr.filter((type) => places_of(hero, type))
    const data = kinds.map((type) => ({ type, txt: Lang.gltxtlist[type] }))
    this.type_list.set_list({ data }, () => this.fresh_pop())
    // Read after set_list, because the flag comes from the list that was just filled.
    const { flag } = this
    const linked =
      retrv('HeroProxy')
        .get_hero_xmgl_by_id(hero.id)
        ?.filter((who) => who.flag === flag) ?? []
    // Nobody linked may drop out of the row: with three linked and two places counted, three rows
    // are drawn.
    const open = Math.max(linked.length, places_of(hero, flag))
    // With two places open, the table rows whose num is 3 or more follow as places to come, each
    // with its level. Types other than xuemai have none.
    const later = flag === GuanLianType.xuemai ? ApiTool.getAPI('HERO_RELA_NUM').filter(({ num }) => num > open) : []
    const line = ApiTool.getAPINode('XUETONG', { wh: gl2wh[flag] ?? get_wenhua(hero.mid) })
    // With three open and one linked, the first row holds her and the next two have no who, which
    // the renderer draws as free.
    this.place_list.data = [
      ...Array.from({ length: open }, (_, place): Place => ({ who: linked[place] })),
      ...later.map(({ level }): Place => ({ opens: level })),
    ]
    this.hint_t.text = line ? Tools.format(Lang.link_hint, line.name) : ''
    this.recall_b.enabled = linked.length > 0
    set_tishi(this.link_b, !!retrv('HeroProxy').check_pqarr_by_hid(hero.id, flag)?.[flag])
  }

  /** For a place that opens later somebody can be chosen, too: the server says whether it is open. */
  private tapped({ who }: Place): void {
    const { hero, flag } = this
    if (!hero) return
    if (who) Tools.pop_view('AttendantAlert', { who, hero_id: hero.mid })
    else Tools.pop_view('AttendantPickAlert', { hero, flag })
  }
}
