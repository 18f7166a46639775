import { by_itself } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import type { Mediator, Notification } from '#core/facade/facade'
import { brought } from '#core/facade/rows'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { oz_game_mode } from '#core/names/views'
import { SystemTool } from '#core/system/SystemTool'
import { ApiTool } from '#core/tables/ApiTool'
import { text_of } from '#core/tables/Lang'
import { empress } from '#core/tools/dress'
import { day_task_fields } from '#core/tools/jumps'
import { Tools } from '#core/tools/Tools'
import type { AnyView, ViewName } from '#core/views/names'
import { attempt } from '#engine/attempt'
import type { Point } from '#engine/display/layout'
import type { List } from '#engine/kit/List'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import { banners, greet_banners } from './banners'
import { Chain } from './Chain'
import { ColumnRender } from './ColumnRender'
import { type HomeEntry, has_dot } from './entry'
import { events, greet_events, running_events } from './events'
import { everyday, further } from './everyday'
import { festivities, greet_festivity } from './festivities'
import skin from './MainScreen.skin.xml'
import { ask_gifts, offers } from './offers'
import { RailRender } from './RailRender'
import { remind, uploadInfo } from './reminders'
import { check_zzhk_tishi } from './royal_cards'
import { fetch_features, fetch_rest, home_asks, home_support } from './support'

interface HomeParam {
  /** A pop-up that opens at once. */
  pop_data?: { name: ViewName; param?: unknown }
}

const S_NAME = 'MainScreen'
const MINUTE = 60_000
/** By then the player sees her palace. */
const FIRST_FRAME = 50
const FADE = 200
/** What the empress has to tell stays so long. */
const NOTICE = 8000
const CORNER = { right: -2, top: 4 }

/** Lists may look different after these. */
const CHANGES: readonly string[] = [
  ...[OZ_NOTICE.NEW_XIAOHONGDIAN, OZ_NOTICE.XIAOHONGDIAN, OZ_NOTICE.FRESH_MAIN_LBLIST, OZ_NOTICE.FRESH_RIGHT],
  ...[OZ_NOTICE.CHECK_NEWMODULAR, OZ_NOTICE.USER_LV_CHANGE],
]

/** Most entries of the rail, and the height of one. */
const RAIL = 5
const ENTRY = 110
/** What the rail needs besides, with all that stands above and below it. */
const AROUND = 542

/** The column of offers and events: the height of one, of what it shows, and how close they may stand. */
const OFFER = 166
const OFFER_SHOWN = 151
const OFFER_CLOSE = 144
const AROUND_COLUMN = 456

/** Offers move together when all of them can be seen that way; else the column scrolls, and half of the next one shows. */
function column_gap(offers: number, room: number): number {
  const step = (room - OFFER_SHOWN) / (offers - 1)
  if (step >= OFFER_CLOSE) return Math.min(0, step - OFFER)
  const whole = room - OFFER_SHOWN / 2
  const closer = whole / Math.ceil(whole / OFFER)
  return closer < OFFER_CLOSE ? 0 : closer - OFFER
}

/** Functions > the place of the dock behind which they lie. */
const ON_DOCK: Readonly<Record<string, number>> = {
  jyfben: 0,
  zbei: 1,
  scjneng: 1,
  sctpo: 1,
  scfyin: 1,
  elf: 1,
  gem: 1,
  gem_mix: 1,
  jzzyan: 1,
  lamps: 1,
  zhanfa: 1,
  fruit: 1,
  assists: 1,
  embodiment: 1,
  palace: 2,
  nsf: 2,
  csge: 2,
  yhyopen: 2,
  palatialgarden: 2,
  travel: 3,
  jzu: 4,
}

/** What opens within a place that has its own entry. */
const LIES_IN: Readonly<Record<string, string>> = {
  suoyao: 'xuxiu',
  ncgopen: 'cloth',
  cloth_space: 'cloth',
  furniture: 'hjby',
}

/** The home screen: the player in her palace, and the ways to everything else. */
export class MainScreen extends view(skin)<HomeParam | undefined> implements Mediator {
  static override readonly comes_first = true
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_DAYTASK_INFO}`, ...home_support()]
  static override get oz_params() {
    return { ...home_asks, [OZ_NETS.CS_DAYTASK_INFO]: day_task_fields() }
  }
  static override readonly oz_pictures = () => AppConfig.get_main_scene()
  static override readonly oz_dragon = () => [empress()]

  override screen_all = true
  private stage_height = 0
  /** The lists are drawn anew with the next frame. */
  private waiting_draw = false
  /** The events that have called her; nothing until what they need is there. */
  private met: string | undefined
  private readonly chain = new Chain(this)
  /** Entries for which the rail has no room. */
  private behind: readonly HomeEntry[] = []

  override init_view(): void {
    // Whichever way she has come from another player's palace, from here on all palaces are her own.
    AppConfig.game_mode = oz_game_mode.normal
    this.view_list.renderer = this.more_list.renderer = RailRender
    this.lb_list.renderer = ColumnRender
    for (const list of [this.view_list, this.more_list, this.lb_list]) this.oz_evter(list, 'itemTap', this.view_click)
    this.oz_evter(this.show_b, 'touchTap', () => this.show_more(this.behind))
    this.oz_evter(this.aside_p, 'touchBegin', this.hide_more_g)
    this.oz_interval(this.fresh_hour, this, MINUTE)
    this.oz_mediator(this)
    this.oz_fit((height) => {
      this.stage_height = height
      this.fresh_lists()
    })
    this.open_pop_data(this.adata)
    this.oz_time(this.begin, this, FIRST_FRAME)
  }

  listNotificationInterests(): readonly string[] {
    return [...CHANGES, OZ_NOTICE.MAIN_BY_SHOW]
  }

  handleNotification({ name, body, type }: Notification): void {
    const mine = !type || type === S_NAME
    if (name === OZ_NOTICE.MAIN_BY_SHOW) void this.scene_ui.check_by_show(body as { switch_state: boolean })
    else this.fresh_soon(mine)
  }

  /** The player has asked for the screen on which she is. */
  override fresh_cview(body?: HomeParam): void {
    this.fresh_lists()
    this.scene_ui.fresh_scene()
    this.top_ui.fresh_cview()
    this.open_pop_data(body)
  }

  private open_pop_data(param?: HomeParam): void {
    if (param?.pop_data) Tools.pop_view(param.pop_data.name as AnyView, param.pop_data.param)
  }

  /** What does not have to be there when the player sees her palace. */
  private async begin(): Promise<void> {
    await fetch_features()
    if (this.is_gone) return
    this.meet_events()
    this.fresh_lists()
    ask_gifts()
    remind()
    this.tell_cards()
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: S_NAME })
    await fetch_rest(() => this.greet())
    SystemTool.init_data_monitor()
    for (const look of brought('at_home')) attempt(look)
    // The channel hears of her power, too.
    uploadInfo()
  }

  /** Events call her as she comes home, and as they begin while she is there. */
  private meet_events(): void {
    const running = running_events().join()
    if (running === this.met) return
    this.met = running
    by_itself(greet_events)
    greet_banners()
    greet_festivity()
  }

  /** Lessons are about her heroes. What else greets her comes after them. */
  private greet(): void {
    if (this.is_gone) return
    this.oz_mediator(this.chain)
    this.chain.next()
  }

  /** A function has opened: it flies to where it can be found from now on. */
  open_kaiqi(id: number): void {
    const { fun = '', icon = '' } = ApiTool.getAPINode('OPEN', { id }) ?? {}
    this.hide_more_g()
    Tools.close_pop('TaskView')
    Tools.pop_view('NewModular', {
      icon: `${icon}_png`,
      name: text_of(`open_names.${fun}`) ?? '',
      pos: this.place_of(fun),
    })
  }

  /** On the rail, behind it or on a plate, or at the main place that leads to it; most lie in the adventures. */
  private place_of(opened: string): Point {
    const fun = LIES_IN[opened] ?? opened
    const find = (list: List, name: string) =>
      list.element((list as List<HomeEntry>).data.findIndex(({ art }) => art === name))
    const { view_list, tab_ui, ozbottom_ui, show_b } = this
    const further = this.behind.some(({ art }) => art === fun) ? show_b : undefined
    const own = find(view_list, fun) ?? further ?? find(tab_ui.tab_list, fun)
    const node =
      own ?? ozbottom_ui.dock_list.element(ON_DOCK[fun] ?? -1) ?? find(tab_ui.tab_list, 'risk') ?? ozbottom_ui
    return node.toStage(node.width / 2, node.height / 2)
  }

  // Lists

  /** Whatever has changed, the lists are drawn once a frame. */
  private fresh_soon(mine = true): void {
    if (!mine || this.waiting_draw) return
    this.waiting_draw = true
    this.oz_time(this.fresh_lists, this, 0)
  }

  private fresh_lists(): void {
    this.waiting_draw = false
    if (this.met !== undefined) this.meet_events()
    const rail = everyday()
    const room = this.stage_height - AROUND
    Object.assign(this.view_list.layout ?? {}, { gap: Math.min(0, room / RAIL - ENTRY) })
    this.view_list.data = rail.slice(0, RAIL)
    this.behind = [...rail.slice(RAIL), ...further()]
    this.show_b.present = this.behind.length > 0
    set_tishi(this.show_b, this.behind.some(has_dot), CORNER)
    this.rail_g.visible = rail.length + this.behind.length > 0
    const column = [...offers(), ...festivities(), ...events()]
    Object.assign(this.lb_list.layout ?? {}, { gap: column_gap(column.length, this.stage_height - AROUND_COLUMN) })
    this.lb_list.data = column
    this.acty_g.set_data(banners())
    this.tab_ui.fresh_tab()
  }

  /** Day turns into night, events begin and end. */
  private fresh_hour(): void {
    this.scene_ui.fresh_scene()
    this.fresh_lists()
    this.tell_cards()
  }

  private tell_cards(): void {
    const text = check_zzhk_tishi()
    if (!text) return
    this.notice_t.textFlow = text
    this.notice_g.visible = true
    this.oz_time(() => Object.assign(this.notice_g, { visible: false }), this, NOTICE)
  }

  // Taps

  private view_click({ item }: ListEvent<HomeEntry>): void {
    this.hide_more_g()
    if (item?.choices) this.show_more(item.choices)
    else if (item) go(item)
  }

  private show_more(entries: readonly HomeEntry[]): void {
    this.more_list.data = entries
    this.left_g.visible = this.aside_p.visible = true
    this.left_g.alpha = 0
    this.oz_tween(this.left_g).to({ alpha: 1 }, FADE)
  }

  hide_more_g(): void {
    this.left_g.visible = this.aside_p.visible = false
  }
}
