/*
 * Draws the player's own feast: the hosts and guests at the table, the dishes, a line of status
 * with a countdown, and the buttons to all the rest. Opening ties the buttons to their ways once;
 * after that a redraw reads the proxy and sets what is shown, and a countdown that ends asks for
 * the next redraw. cur_page turns the round of hosts, and whoever comes first in it also gives the
 * name on the screen and the hero that is opened.
 */
import { why_closed } from '#activity/common/times'
import { countdown_of, is_over, title_of } from '#activity/state/entry'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { SystemTool } from '#core/system/SystemTool'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { Button } from '#engine/kit/Button'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Countdown } from '#ui/text/CountdownUI'
import { dish_of, FEAST_TIME, plate_state, recipes } from '../state/feast/rules'
import type { TableDish } from './ZXSYFoodRender'
import skin from './ZXSYScreen.skin.xml'

/** Who comes when somebody invites. */
const GUESTS = [104, 115, 101, 132]

/** The arrow to the next host never stands still. */
const SWAY = { out: { horizontalCenter: 168 }, back: { horizontalCenter: 158 }, time: 800 }

const feast = () => retrv('ActyZXSYProxy')

/** Of a dish: whole, from half of the feast on half of it, and what remains. */
function picture_of(dish: number, state: plate_state, until: number): string {
  // An until of 0 lies in the past, so a dish outside a feast is not halved. Were FEAST_TIME 3600,
  // a feast with 1000 left would show _1 and one with 2000 left the whole dish.
  const half = until > Tools.s_time && until - Tools.s_time < FEAST_TIME / 2
  // A plate that is not full shows what remains, however much time is left.
  const gone = state === plate_state.full ? Number(half) : 2
  return `zxsy${dish}${gone ? `_${gone}` : ''}_png`
}

/** Her own feast, and the way to all that belongs to it. */
export class ZXSYScreen extends view(skin)<void> {
  static override readonly oz_support = () =>
    ['ZXSYTASK', 'ZXSYCJ', 'ZXSYCOOK', 'ZXSYPOINT'].map((table) => `api.${table}`)

  /**
   * The place, among the hosts of this feast, of the one in the middle.
   */
  private cur_page = 0

  override init_view(): void {
    const { act_id } = feast()
    // Whether the feast is over is asked at the press, so these doors shut even if it ends while
    // the screen is open. The doors without this wrapper can still be used afterwards.
    const closes = (open: () => void) => () => (this.over ? Tools.float(Lang.hd147) : open())
    const doors: [Button, () => void][] = [
      [this.schu_b, () => Tools.pop_view('ZXSYcookroom')],
      [this.rwu_b, () => Tools.pop_view('ZXSYTaskAlert')],
      [this.cjiu_b, () => Tools.pop_view('ZXSYCJAlert')],
      [this.shty_b, closes(() => Tools.scene_change('SHTYScreen'))],
      [this.jlou_b, closes(() => Tools.pop_view('ZXSYFriendScreen', { net: [{ t: OZ_NETS.CS_ZXSY_SUIJI, act_id }] }))],
      [this.jli_b, () => Tools.pop_view('Acty245YLAlert')],
      [this.jlu_b, () => Tools.pop_view('ZXSYJLuAlert')],
      [this.phang_b, () => Tools.pop_view('ZXSYRankAlert', { net: [{ t: OZ_NETS.CS_ZXSY_RANK, act_id }] })],
      [this.shop_b, closes(() => Tools.scene_change('ZXSYShopScreen'))],
      [this.bbao_b, () => Tools.scene_change('ZXSYPackageScreen', { act_id })],
      [this.cure_b, () => Tools.pop_view('ZXSYCureAlert')],
      [this.ckan_b, () => this.show_host()],
      [this.host_b, () => this.show_host()],
      [this.arrow_r, () => this.change_page()],
      [this.sm_b, () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_zxsy_main' })],
      [this.back_b, () => SystemTool.check_screen('ActyScreen')],
    ]
    for (const [button, open] of doors) this.oz_evter(button, 'touchTap', open)
    this.oz_evter(this.state_b, 'touchTap', this.invite)
    // The door is there only for a feast that has a challenge.
    this.shty_b.present = !!feast().feast?.challenge
    this.arrow_r.visible = this.hosts.length > 1
    this.oz_tween(this.arrow_r, { loop: true }).to(SWAY.out, SWAY.time).to(SWAY.back, SWAY.time)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run, zxsy_data, feasting, hindrance, feast: variant } = feast()
    // What follows reads all three. If one is missing the screen gives way to ActyScreen, and the
    // return keeps the drawing from running on without them.
    if (!run || !zxsy_data || !variant) {
      SystemTool.check_screen('ActyScreen')
      return
    }
    const over = this.over
    const { hosts } = this
    const guests = feasting ? [...hosts, ...GUESTS] : hosts
    this.title_t.text = title_of(run)
    this.days_t.text = over ? Lang.hd147 : period(run)
    this.point_t.text = String(zxsy_data.point)
    this.host_t.text = hero_name(hosts[0] ?? 0)
    // An illness decides how the table looks even during a feast, while the guests come by the
    // feast alone.
    this.table.seat(guests, feast().ill ? 'ill' : feasting ? 'feast' : 'wait')
    this.table.serve(recipes().map((recipe) => this.dish(recipe)))
    this.draw_status()
    this.state_b.visible = !over
    this.state_b.label = feasting ? Lang.feast_runs : Lang.zxsy112
    // The button is only dimmed, not shut: a press still reaches invite, which tells what stands
    // in the way.
    this.state_b.dimmed = feasting || !!hindrance
    this.draw_dots()
  }

  /** Who invites, from the one in the middle on. */
  private get hosts(): readonly number[] {
    const hosts = feast().feast?.hosts ?? []
    // With hosts 1, 2, 3 and cur_page 1 this gives 2, 3, 1: the start moves and nobody is left
    // out. Without a feast there are no hosts, and the list is empty.
    return [...hosts.slice(this.cur_page), ...hosts.slice(0, this.cur_page)]
  }

  /** The next host takes the middle. */
  private change_page(): void {
    // After the last host comes the first again: with three hosts 2 turns into 0. The arrow that
    // leads here is shown only for more than one host, so there is no division by 0.
    this.cur_page = (this.cur_page + 1) % this.hosts.length
    this.fresh_cview()
  }

  private show_host(): void {
    const { act_id, feast: variant } = feast()
    // The hosts go along in their own order and not turned; cur_hero names the one who is in the
    // middle now.
    Tools.pop_view('ZXSYHero', { act_id, hero: variant?.hosts.join('|') ?? '', cur_hero: this.hosts[0] ?? 0 })
  }

  private get over(): boolean {
    const { run } = feast()
    return !run || is_over(run)
  }

  private dish(recipe: ReturnType<typeof recipes>[number]): TableDish {
    const { feasting, plate_data, zxsy_data } = feast()
    const { id } = dish_of(recipe)
    // Plate states count only during a feast. Outside it, or where a plate has none, the dish is
    // full, so old states do not show through.
    const state = (feasting && plate_data[recipe.id]) || plate_state.full
    return {
      plate_id: recipe.id,
      picture: picture_of(id, state, feasting ? (zxsy_data?.type_time ?? 0) : 0),
      name: Tools.get_item_name(itemtype.ITEM, id),
      missing: !feasting && !Tools.get_item_num(id),
      tap: () => Tools.show_tip(this.table, { type: itemtype.ITEM, id }),
    }
  }

  /** One line: the feast's time, an illness, or what keeps her from inviting. */
  private draw_status(): void {
    const { run, feasting, ill, ill_data, zxsy_data, hindrance } = feast()
    const redraw = () => this.fresh_cview()
    let countdown: Countdown | undefined
    // This text stands unless a case below replaces it. The cases are tried in order and the first
    // wins: the end, an illness, the feast, a start that is still ahead. So an ill player reads of
    // the illness even while her feast runs.
    let text: string = hindrance === 'hour' ? Lang.zxsy103 : hindrance ? Lang.zxsy105 : Lang.zxsy101
    if (run && this.over) text = Lang.acty7502
    else if (ill) {
      text = Lang.zxsy102
      countdown = { until: ill_data.time, done: redraw }
    } else if (feasting) {
      text = Lang.feast_time
      countdown = { until: zxsy_data?.type_time ?? 0, done: redraw }
    } else if (run && Tools.s_time < run.startTime) {
      text = ''
      // Before the start the text is emptied and the countdown stands alone.
      countdown = countdown_of(run, redraw)
    }
    // While she is ill, the time of her feast has a place of its own.
    this.feast_g.visible = ill && feasting && !this.over
    // The time is set whether or not its group can be seen; the line above alone decides that.
    this.feast_t.set_data({ until: zxsy_data?.type_time ?? 0, text: `${Lang.feast_time} {0}`, done: redraw })
    this.status_t.text = text
    // Where no case has set a countdown, undefined is handed over and time_t is not present.
    this.time_t.set_data(countdown)
    this.time_t.present = !!countdown
    this.cure_b.present = ill && !this.over
  }

  private draw_dots(): void {
    const { act_id } = feast()
    // A dot is looked up by the activity and a short word, so the words below must be the same
    // ones under which the dots are set.
    const lit = (what: string) => Tools.get_tishi(event_dot(act_id, what))
    set_tishi(this.schu_b, lit('schu'))
    set_tishi(this.rwu_b, lit('rwu'))
    set_tishi(this.cjiu_b, lit('cjiu'))
    set_tishi(this.shty_b, lit('shty'))
    set_tishi(this.state_b, lit('kx'))
  }

  private invite(): void {
    const { feasting, hindrance, run } = feast()
    // The button can be pressed during a feast too, so the press has to end here, or she could set
    // up a second one.
    if (feasting) return
    // The reason comes from why_closed. Without a run, or if it gives none, she reads the same
    // text as after the end.
    if (hindrance === 'closed') Tools.float((run && why_closed(run)) ?? Lang.hd147)
    else if (hindrance === 'hour') Tools.float(Lang.zxsy106)
    else if (hindrance === 'ill') Tools.float(Lang.zxsy104)
    else if (hindrance) Tools.float(Lang.zxsy105)
    else Tools.pop_view('ZXSYSetAlert')
  }
}
