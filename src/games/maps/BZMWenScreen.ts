/*
 * Shows treasure maps on one tab and secret maps on the other, with shared list, text and buttons
 * that each refresh shows, hides or moves for the tab in use. CbtuProxy owns the maps; the screen
 * keeps only the id of the chosen one and looks the map up again whenever it is needed. Taps on
 * the list change that id and redraw, and a STATE_CHANGED notice redraws as well, so requests need
 * no answer handling here. Hunting many maps at once goes through checks of rank and number and
 * then a question.
 */
import { retrv } from '#core/facade/proxies'
import type { SecretMap, TreasureMap } from '#core/names/messages/games'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { can_hunt, HUNTS, MOST_SECRETS, tokens_for } from '../state/maps/rules'
import skin from './BZMWenScreen.skin.xml'
import { type Treasure, TreasureRender } from './TreasureRender'

const maps = () => retrv('CbtuProxy')

/** Where the round buttons begin: below the words about a place, or higher where there are none. */
const DOORS = { usual: 330, secret: 240 }

/** Her treasure maps, the places that they lead to, and the secret ones. */
export class BZMWenScreen extends view(skin)<void> {
  static override readonly music = 'music2'

  /**
   * The id of the chosen map, 0 for none. Both tabs share it: map looks for it among the usual
   * maps, secret_map among the secret ones.
   */
  private chosen = 0

  override init_view(): void {
    this.list.renderer = TreasureRender
    // A tap that carries no item clears the choice.
    this.oz_evter(this.list, 'itemTap', ({ item }: ListEvent<Treasure>) => this.choose(item?.id ?? 0))
    this.oz_evter(this.craft_b, 'touchTap', () => Tools.pop_view('CbtHeChengAlert', 'cbt'))
    this.oz_evter(this.token_b, 'touchTap', () => Tools.pop_view('XBLPAlert'))
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.pop_view('BZMWMBaoPHAlert'))
    this.oz_evter(this.help_b, 'touchTap', () => Tools.pop_view('BZMWenYZYLAlert', { net: [{ t: OZ_NETS.CS_MB_HY }] }))
    this.oz_evter(this.use_b, 'touchTap', this.use)
    // The place, 0 or 1, is the index into HUNTS and into the pairs of texts in why_no_hunt() and
    // hunt(), so the order of the two buttons matters.
    for (const [place, button] of [this.ten_b, this.hundred_b].entries())
      this.oz_evter(button, 'touchTap', () => this.hunt(place))
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.STATE_CHANGED],
      handleNotification: () => this.fresh_cview(),
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const dots = [undefined, Tools.get_tishi('task_bzmw_mibao')]
    const kinds = Lang.map_tabs.map((txt: string, type: number) => ({ txt, type, ts: !!dots[type] }))
    this.kind_ui.set_list({ data: kinds }, this.turn, this)
    set_tishi(this.craft_b, Tools.get_tishi('task_bzmw_hc'))
    const { secret } = this
    this.secret_g.visible = this.help_b.present = this.rank_b.present = secret
    this.spot_ui.visible = this.token_b.present = !secret
    this.token_t.text = maps().xblp_using ? Lang.compass_on : Lang.xblp06
    this.doors_g.top = secret ? DOORS.secret : DOORS.usual
    if (secret) this.draw_secrets()
    else this.draw_maps()
  }

  private get secret(): boolean {
    return this.kind_ui.selectedIndex === 1
  }

  private get map(): TreasureMap | undefined {
    return maps().maps.find(({ id }) => id === this.chosen)
  }

  private get secret_map(): SecretMap | undefined {
    return maps()
      .get_mibao()
      .find(({ id }) => id === this.chosen)
  }

  /**
   * An id from one tab must not pick a map on the other, so the choice is dropped before the
   * redraw.
   */
  private turn(): void {
    this.chosen = 0
    this.sco.scrollH = 0
    this.fresh_cview()
  }

  private choose(id: number): void {
    this.chosen = id
    this.fresh_cview()
  }

  /**
   * Marks the chosen row while copying the list, so a new choice shows only after a redraw.
   */
  private show_list(treasures: readonly Omit<Treasure, 'chosen'>[], none: string = Lang.map_none): void {
    this.list.data = treasures.map((treasure): Treasure => ({ ...treasure, chosen: treasure.id === this.chosen }))
    this.none_t.text = treasures.length ? '' : none
  }

  private draw_maps(): void {
    const { map } = this
    const { good_event, bad_event } = maps().hangli_cb
    const named = (events: readonly number[]) =>
      events.map((id) => ApiTool.getAPINode('CB_HUANGLI', { id })?.almanac_name ?? '').join(' ')
    this.days_t.text = `${Lang.map_good} ${named(good_event)}   ${Lang.map_bad} ${named(bad_event)}`
    this.show_list(maps().maps.map((each) => ({ id: each.id, grade: each.map_high, place: maps().place_of(each) })))
    // The action reads this.map again when it runs, so a map that has gone since the drawing is
    // not searched.
    this.spot_ui.set_data(map, () => this.map && maps().cbtu_search(this.map))
    const grade = map?.map_high ?? 0
    this.left_t.text = map
      ? `${Lang.ntask02[grade]}\n${Tools.format(Lang.map_left, maps().get_cbt_by_type(grade).length)}`
      : ''
    this.use_b.visible = false
    this.ten_b.visible = this.hundred_b.visible = !!map && can_hunt(grade)
    // The buttons are only dimmed, and hunt() makes the same checks again to tell her what is
    // missing.
    for (const [place, button] of [this.ten_b, this.hundred_b].entries())
      button.dimmed = !!this.why_no_hunt(place) || maps().get_cbt_by_type(grade).length < (HUNTS[place]?.num ?? 0)
  }

  private draw_secrets(): void {
    const kept = maps().get_mibao()
    this.days_t.text = Lang.map_secret_note
    const { in_use } = maps()
    // The list holds the maps not yet in use. If it is empty while some are in use, the text says
    // so instead of claiming that she has none.
    this.show_list(
      kept.map(({ id }) => ({ id, place: Lang.map_secret })),
      in_use.length ? Lang.map_all_used : Lang.map_none,
    )
    this.board_ui.set_data(in_use, (map) => this.open(map))
    this.left_t.text = `${Lang.mbcbt02[0]}${maps().fights_left}`
    this.ten_b.visible = this.hundred_b.visible = false
    this.use_b.visible = true
    // Dimmed without a choice, but a tap still reaches use(), which tells her why nothing happens.
    this.use_b.dimmed = !this.secret_map
  }

  /** Her VIP level, and then her own, open the hunts. */
  private why_no_hunt(place: number): string | undefined {
    const { vip = 0, level = 0 } = HUNTS[place] ?? {}
    const texts = [Lang.bzmwen014, Lang.bzmwen14][place] ?? []
    // The VIP level is looked at first, so she reads about her own level only once that suffices.
    // A place without an entry in HUNTS asks for nothing and is open.
    const { user_vip, user_lv } = retrv('GameProxy')
    if (user_vip < vip) return Tools.format(texts[0], vip)
    return user_lv < level ? Tools.format(texts[1], level) : undefined
  }

  private hunt(place: number): void {
    const { num = 0 } = HUNTS[place] ?? {}
    const grade = this.map?.map_high ?? 0
    const locked = this.why_no_hunt(place)
    // These texts start with grade 1, hence the shift by one: grade 2 reads index 1.
    const few = [Lang.bzmwen015, Lang.bzmwen15][place]?.[grade - 1]
    // The lock goes before the number of maps, so few is shown only when the hunt itself is open
    // to her.
    if (locked || maps().get_cbt_by_type(grade).length < num) {
      Tools.float(locked ?? few)
      return
    }
    // Counts the hunts that the tokens can cover, at most num. If a hunt took 3 and she had 20,
    // floor(20 / 3) gives 6 of 10 hunts, and the question names 6 * 3 = 18 tokens. With the
    // compass off it is 0.
    const tokens = maps().xblp_using
      ? Math.min(num, Math.floor(Tools.get_item_num(OZ_ITEM.xblp) / tokens_for(grade)))
      : 0
    const cost = tokens ? Tools.format(Lang.bzmwen020, tokens * tokens_for(grade)) : Lang.bzmwen019
    const question = Tools.format([Lang.bzmwen016, Lang.bzmwen16][place] ?? '', Lang.ntask02[grade])
    // The line about the cost appears only while the compass is on. The hunt is passed along as
    // the action of the question and does not start here.
    Tools.ask_first(maps().xblp_using ? `${question}\n${cost}` : question, () => maps().xbao_shi(grade, num))
  }

  private use(): void {
    // Full places are reported before a missing choice, as choosing would not help then. Without a
    // choice the text depends on whether there is a secret map to choose at all.
    if (maps().in_use.length >= MOST_SECRETS) Tools.float(Lang.mbcbt17)
    else if (!this.secret_map) Tools.float(maps().get_mibao().length ? Lang.map_choose : Lang.mbcbt21)
    else Tools.cs_data({ t: OZ_NETS.CS_MIBAOCBT_USE, id: this.chosen })
  }

  /**
   * From the second of the deadline on, a tap claims what the map holds; before that it leads to
   * the toad, with to_id 0 for a map of her own.
   */
  private open({ id, deadline }: SecretMap): void {
    if (deadline <= Tools.s_time) Tools.cs_data({ t: OZ_NETS.CS_MIBAOCBT_LQ, id })
    else Tools.pop_view('BZMWMBaoTZAlert', { id, to_id: 0 })
  }
}
