/*
 * Shows her ties in five tabs over one shared pager, with a separate group for the companion,
 * whose view is loaded on first need. The lists live in FriendProxy and outlast this screen; it
 * keeps just the chosen tab. A tap on a tab goes through `tab_click`, which swaps the groups,
 * opens the list on its remembered page and ends in `update_list`. Notices about friends lead to
 * `update_list` too, or to a new request for the applications. The buttons for all friends at once
 * stay tappable while dimmed and then answer with a toast.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { oz_game_mode, sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { Avatar } from '#ui/clothes/Avatar'
import { FriendItemRender } from '../common/FriendItemRender'
import { DUEL_CHANNEL } from '../state/duels'
import { ASK_APPLICANTS, friend_list, VISIT } from '../state/friends'
import type { Pages } from '../state/pages'
import skin from './FriendScreen.skin.xml'

const { companion, friends, in_laws, enemies, applications } = friend_list
const COMPANION_VIEW = 'TongPaoScreen'
/**
 * The order must match `Lang.hytab`, from which `fresh_tab` takes the labels by position. `dots`
 * are the endings of the red-dot keys that light a tab, and one lit key is enough. The companion
 * has no `empty` text because that tab does not use the pager.
 */
const TABS = [
  { type: companion, dots: ['tpao'] },
  { type: friends, dots: ['shouli', 'lingtu'], empty: 'friend_none' },
  { type: in_laws, dots: [], empty: 'hy017' },
  { type: enemies, dots: [], empty: 'hy019' },
  { type: applications, dots: ['shenqing'], empty: 'hy018' },
] as const
type Tab = (typeof TABS)[number]

/** Scenes in which she has looked at another player, or written to her: her lists are here already. */
const SIDE_TRIPS = ['OtherScreen', 'YXDianScreen', 'ChatScreen']

const proxy = () => retrv('FriendProxy')
const bonded = (): boolean => !!retrv('TongPaoProxy').tp_id
const is_lit = (dot: string): boolean => !!Tools.get_tishi(`shouqi_hyou_${dot}`)

/** Her companion, friends, in-laws, enemies and applicants. "mrrw" opens the friends although she has a companion. */
export class FriendScreen extends view(skin)<'mrrw' | undefined> implements Mediator {
  /**
   * A function, because what must be loaded depends on her bond and on the scene she comes from at
   * that moment.
   */
  static override readonly oz_support = () => [
    'res.friend',
    'api.QINMI',
    ...(bonded() ? [...Avatar.NEEDS, 'api.IF_FOOD', 'api.IFWEEKTASK', `data.${OZ_NETS.CS_TPXZ_MAIN}`] : []),
    ...(SIDE_TRIPS.includes(AppConfig.CURR_SCENE_ID)
      ? []
      : [`data.${OZ_NETS.CS_FRIEND_DATA}`, `data.${OZ_NETS.CS_FRIEND_SQ_DATA}`]),
  ]
  static override readonly oz_params = { [OZ_NETS.CS_FRIEND_SQ_DATA]: ASK_APPLICANTS }

  private tab: Tab = TABS[1]
  /**
   * True from the start of loading, not just once the view stands, so that a second tap meanwhile
   * does not load it again.
   */
  private has_bond_view = false

  override init_view(): void {
    // Without a companion she starts among her friends, whatever the parameter says.
    const first = bonded() && this.adata !== 'mrrw' ? companion : friends
    this.title_ui.btitle = Lang.hy047[0]
    this.title_ui.add_sm_btn(sm_type.friend)
    this.paged.list.renderer = FriendItemRender
    this.oz_evter(this.title_ui, 'touchTap', this.back)
    this.oz_evter(this.search_b, 'touchTap', () => Tools.pop_view('FriendAdd2View'))
    this.oz_evter(this.blocked_b, 'touchTap', () => Tools.pop_view('PingbiAlert'))
    this.oz_evter(this.duel_b, 'touchTap', () =>
      Tools.pop_view('LingTuZLScreen', { net: [{ t: OZ_NETS.CS_JZSZ_RANK, secret: DUEL_CHANNEL }] }),
    )
    this.oz_evter(this.visit_b, 'touchTap', this.visit_all)
    this.oz_evter(this.receive_b, 'touchTap', this.receive_all)
    this.oz_mediator(this)
    // Comes last, as it fills the pager, which needs its renderer by then.
    this.tab_click(first)
  }

  /** "applications" turns to these, "guanshang" hides what stands around her companion, or shows it again. */
  override fresh_cview(body?: 'applications' | 'guanshang'): void {
    if (body === 'applications') this.tab_click(applications)
    else if (body === 'guanshang') for (const part of [this.tab_ui, this.title_ui]) part.visible = !part.visible
    else this.update_list()
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.UPDATE_FRIEND]
  }

  /** Without a body the applications are stale. */
  handleNotification({ body }: Notification): void {
    // Asks for the page she is on, so that she is not thrown back to the first. On the other tabs
    // a notice without a body just redraws.
    const asking = proxy().lists[applications]
    if (!body && this.tab.type === applications) Tools.cs_data(asking.ask(asking.page))
    else this.update_list()
  }

  /**
   * Rebuilds the tabs with their dots. The selection is looked up by type because positions and
   * types are different numbers.
   */
  private fresh_tab(): void {
    const data = TABS.map(({ type, dots }, place) => ({ type, txt: Lang.hytab[place], ts: dots.some(is_lit) }))
    this.tab_ui.set_list({ data }, () => this.tab_click(Number(this.tab_ui.type)))
    this.tab_ui.selectedIndex = data.findIndex(({ type }) => type === this.tab.type)
  }

  /**
   * A type that no tab has falls back to the friends. `this.tab` must be set before `update_list`,
   * which reads it to choose the list and the buttons.
   */
  private tab_click(type: friend_list): void {
    const tab = TABS.find((each) => each.type === type) ?? TABS[1]
    this.tab = tab
    this.lists_g.visible = tab.type !== companion
    this.tongpao_g.visible = tab.type === companion
    if (tab.type === companion) void this.add_tongpao()
    else this.open_list(proxy().lists[tab.type], Lang[tab.empty])
    this.update_list()
  }

  /** On the page where she has left it. */
  private open_list(list: Pages<FriendEntry>, empty: string): void {
    const { paged } = this
    // Read before the pager gets the new list, so that nothing it reports while being filled can
    // replace the page to return to. `on_rows` is set anew for each list; with the old one,
    // turning pages here would change the page remembered for another tab.
    const { page } = list
    paged.empty = empty
    paged.refreshSkin()
    paged.on_rows = () => {
      list.page = paged.page
    }
    paged.set_data(list)
    paged.turn_to(page)
  }

  /**
   * On later visits the view already built is refreshed through `fresh_pop`, if it has one, and
   * the method ends at the flag.
   */
  private async add_tongpao(): Promise<void> {
    const built: { name: string; fresh_pop?(): void } | undefined = this.tongpao_g.children[0]
    built?.fresh_pop?.()
    if (this.has_bond_view) return
    this.has_bond_view = true
    const View = await views.load(COMPANION_VIEW).catch(() => undefined)
    // A failed load clears the flag, so the next tap on the tab tries again.
    this.has_bond_view = !!View
    // She may have left the screen during the load. If she has merely changed tabs, the view is
    // added to the hidden group and is ready when she returns.
    if (View && !this.is_gone) this.tongpao_g.addChild(new View())
  }

  private update_list(): void {
    const { type } = this.tab
    // Before the count below, which takes its label from the selected tab.
    this.fresh_tab()
    // The companion is no list of the proxy, so nothing below applies.
    if (type === companion) return
    const { lists, shouli2, slmax, baifang2 } = proxy()
    this.paged.set_data(lists[type])
    this.count_t.text = `${this.tab_ui.selectedItem?.txt} ${lists[type].total}`
    this.today_t.text = type === friends ? Tools.format(Lang.friend_received, shouli2, slmax) : ''
    this.duel_b.present = type === friends
    this.lapse_t.visible = type === applications
    // Without friends there is nobody to visit or receive from, so the group goes as a whole.
    this.all_g.visible = type === friends && lists[friends].total > 0
    this.visit_b.dimmed = !baifang2
    this.receive_b.dimmed = !is_lit('shouli')
    set_tishi(this.receive_b, is_lit('shouli'))
    set_tishi(this.duel_b, is_lit('lingtu'))
  }

  private visit_all(): void {
    if (proxy().baifang2) Tools.cs_data({ t: OZ_NETS.CS_FREIEND_YJBAIF, type: 1 })
    else Tools.float(Tools.format(Lang.hy042, Lang.hy047[0]))
  }

  /**
   * Compares the room left for stamina with the most she could still receive, not with what is
   * waiting. If `VISIT.tili` were 5, with 10 of 30 received, 20 × 5 = 100 could come: a room of 99
   * sends CS_CHECK_YJSL, a room of 100 sends CS_FREIEND_YJSL.
   */
  private receive_all(): void {
    // Negative when she already holds more than the maximum, which counts as overflowing as long
    // as anything can still be received.
    const room = retrv('GameProxy').max_tili - Tools.get_item_num(0, itemtype.TILI)
    const may_overflow = room < VISIT.tili * (proxy().slmax - proxy().shouli2)
    if (!is_lit('shouli')) Tools.float(Tools.format(Lang.hy041, Lang.hy047[0]))
    else Tools.cs_data({ t: may_overflow ? OZ_NETS.CS_CHECK_YJSL : OZ_NETS.CS_FREIEND_YJSL, type: 1 })
  }

  /**
   * Resets the game mode, which a trip to another player's scene may have left changed. If the
   * scene before this one was such a trip, she goes to the main screen instead of leaving the
   * target to the SCENE_CHANGE notice.
   */
  private back(): void {
    AppConfig.game_mode = oz_game_mode.normal
    if ([...SIDE_TRIPS, 'Acty153Screen'].includes(AppConfig.PREV_SCENE_ID)) Tools.scene_change('MainScreen')
    else Tools.notice(OZ_NOTICE.SCENE_CHANGE)
  }
}
