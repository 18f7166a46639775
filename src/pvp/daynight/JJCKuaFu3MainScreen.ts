/*
 * Draws the hub of the day-and-night season: points, a multiple, doors to its three parts and a
 * row of tools. `init_view` runs the set-up once and ends by calling `fresh_cview`, which rebuilds
 * texts and both lists from the proxies. Doors and tools are getters, so each redraw makes them
 * anew with current dots and counts.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { address_of } from '#guild/state/gifts/channels'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { STREAK_DOTS } from '#pvp/state/arena/dots'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_GIFTS, DAY_SUPPORT, DAY_TASK_DOTS } from '#pvp/state/day_rules'
import { season } from '#pvp/state/seasons'
import { view } from '#ui/base/view'
import { is_built, popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { type Door, DoorRender } from '#ui/cells/DoorRender'
import { arena_shop, shop_tool } from '../common/arena_shop'
import { day_hours } from './day_hours'
import skin from './JJCKuaFu3MainScreen.skin.xml'

const ACT = arena_act.day_and_night

/** The season of day and night: bosses by day, opponents with boxes, and the trial of the gods. */
export class JJCKuaFu3MainScreen extends view(skin) {
  /**
   * These tables and the answer to the main request have to be loaded first, as the drawing reads
   * them at once.
   */
  static override readonly oz_support = () => [
    ...['KFJJC3STAGE', 'ACTY146_TASK', 'KFJJCCSJJ', 'KFJJCDAILY'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_KFJJC3_MAIN}`,
  ]

  /**
   * Both lists get their renderer before `fresh_cview` hands them data.
   */
  override init_view(): void {
    this.title_ui.set_title(Lang.kfjjc302)
    this.title_ui.add_sm_btn('', Lang.dn_rules)
    this.door_list.renderer = DoorRender
    this.btn_list.renderer = ToolRender
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('JingChengScreen'))
    if (season(ACT).first) Tools.pop_view('JJCKuaFu3XZAlert')
    light('risk_kfjjc3_first', false, { kept: true })
    // Makes way for the results one second after the end, or later if a fight is open. Once the
    // season is over no such timer is set.
    leave_with_season(this, ACT)
    retrv('UnionProxy').ask_for_gifts(ACT)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { kfjjc3, kfjjc3_bs: multiple } = retrv('JingJiProxy')
    const { point } = kfjjc3
    this.points_t.text = Tools.format(Lang.dn_points, amount_text(point[0]), amount_text(point[1]))
    this.multiple_t.text = multiple > 1 ? Tools.format(Lang.dn_multiple, multiple) : ''
    this.door_list.data = this.doors
    // Tools whose view is not built are left out rather than shown without effect.
    this.btn_list.data = this.tools.filter(is_built)
  }

  private get doors(): Door[] {
    // Taken by position: each entry is spread into its door, with the scene it leads to added.
    const [day, night, gods] = Lang.dn_doors
    return [
      {
        ...day,
        ...scene('JJCKuaFu3PVEScreen'),
        picture: 'banner-arena_png?time:day',
        time: day_hours(() => this.fresh_cview()),
      },
      { ...night, ...scene('JJCKuaFu3PVPScreen'), picture: 'banner-hall_png' },
      { ...gods, ...scene('JJCKuaFu3PVEHYLXScreen'), picture: 'banner-camp_png' },
    ]
  }

  private get tools(): Tool[] {
    // Captions follow the order of `Lang.dn_tools`; the bag alone takes its name from elsewhere.
    const [tasks, logs, ranking, shop, gifts, streak, awakening] = Lang.dn_tools
    // The tasks tool can show one dot only, so the first lit key in `DAY_TASK_DOTS` wins; with
    // none lit the field is left off.
    const dot = DAY_TASK_DOTS.find((key) => Tools.get_tishi(key))
    return [
      { ...popup('JJCKuaFu3AwardAlert'), art: 'thing-gift_png', name: tasks, ...(dot && { dot }) },
      {
        to: 'JJCKuaFu3LogAlert',
        enter: () => Tools.cs_data({ t: OZ_NETS.CS_KFJJC3_PVPZB }),
        art: 'thing-scroll_png',
        name: logs,
      },
      { ...scene('JJCKuaFu3PHScreen'), art: 'thing-crown_png', name: ranking },
      shop_tool(arena_shop.day_and_night, shop),
      {
        to: 'JJCKuaFu3ZLScreen',
        // Opens with two requests, for the ranking of gifts and for the shop. The event's
        // `act_open_id` is looked up on the tap, not when the tool is drawn.
        enter: () =>
          Tools.pop_view('JJCKuaFu3ZLScreen', {
            net: [
              { t: OZ_NETS.CS_JZSZ_RANK, ...address_of(DAY_GIFTS) },
              { t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id: retrv('Acty2Proxy').check_acty_by_type(ACT) },
            ],
          }),
        art: 'thing-pouch_png',
        name: gifts,
        dot: DAY_GIFTS.dot,
      },
      {
        ...popup('JJCKuaFu2LxdlAlert', { act_id: ACT }),
        art: 'thing-banner_png',
        name: streak,
        dot: STREAK_DOTS[ACT],
      },
      {
        ...popup('JJCKuaFu3JJAlert'),
        art: 'thing-soul_png',
        name: awakening,
        count: support_count(season(ACT).awakenings, DAY_SUPPORT),
      },
      { ...popup('ZXSYPackageScreen', { act_id: ACT, pop: 1 }), art: 'thing-chest_png', name: Lang.beibao },
    ]
  }
}
