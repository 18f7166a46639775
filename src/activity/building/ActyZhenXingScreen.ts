/*
 * Shows one panel of the tower at a time, chosen by the tab bar, whose selectedIndex is the one
 * place where the choice is kept. fresh_cview rebuilds title, countdown, dots and tabs and ends in
 * draw, which shows the chosen panel and hands it its data. A tap first passes may_turn, which can
 * refuse it, and then turn, which does what the new tab needs and refreshes. The countdown calls
 * turns, which leads her to the ranking if the tab she is on has closed.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { store } from '#core/tools/store'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { HeroShowUI } from '../common/HeroShowUI'
import { BUILDING } from '../state/building/rules'
import { countdown_of, is_running, title_of } from '../state/entry'
import { farewell, shows_of } from '../state/shows'
import skin from './ActyZhenXingScreen.skin.xml'
import { BuildPackRender, pack_shelf } from './BuildPackRender'

/**
 * The order is binding: each number is also the index of the tab in the bar and of its caption in
 * hd126. draw further needs packs, shop and ranks to follow one another as 2, 3 and 4.
 */
enum Tab {
  preview,
  draws,
  packs,
  shop,
  ranks,
}
/** After the end only what she can look at is still there. */
const TO_LOOK_AT: readonly Tab[] = [Tab.preview, Tab.ranks]

const building = () => retrv('Acty2Proxy')
const lit = (what: string) => !!Tools.get_tishi(event_dot(BUILDING, what))

/** Set on her device each day that she looks at the packs. */
const SEEN = 'build_red'

/** The tower to the stars: whom it brings, the draws, packs, shop and ranking. */
export class ActyZhenXingScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...['ACTBUILD', 'ACTBUILDAWARD', 'ACTBUILDEX', 'ACTBUILDRANK', 'ACTBUILDSHOP', 'ACTBUILDSHOW', 'EQUIPGEM'].map(
      (name) => `api.${name}`,
    ),
    ...['hh_cig', 'LIBAO', 'ACTY146_LIBAO', 'RECHARGE', 'SKIN', 'CLOTH'].map((name) => `api.${name}`),
    ...HeroShowUI.NEEDS,
  ]

  override screen_all = true

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_build' }))
    this.oz_evter(this.tab_ui, 'changing', this.may_turn)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run } = this
    // A tab without an entry simply gets no dot. The mark for the packs is only asked for here,
    // with `set: false`, since drawing a dot is not yet a look at the packs; turn sets it.
    const dots: Partial<Record<Tab, boolean>> = {
      [Tab.draws]: lit('dh'),
      [Tab.packs]: !!run && is_running(run) && store.check_user_locals(SEEN, { date: true, set: false }),
      [Tab.shop]: lit('lingqu'),
      [Tab.ranks]: lit('award0') || lit('award1'),
    }
    const tabs: string[] = Lang.hd126
    this.title_t.text = title_of(run)
    this.time_t.set_data(run && countdown_of(run, () => this.turns()))
    this.tab_ui.set_list({ data: tabs.map((txt, type) => ({ txt, type, ts: !!dots[type as Tab] })) }, this.turn, this)
    this.draw()
  }

  private get run() {
    return building().get_acty(BUILDING)
  }

  private may_turn(event: ListEvent): void {
    // Before the end every tab passes. Afterwards a tab outside TO_LOOK_AT is refused before the
    // bar has changed, so the old panel stays and she is told why.
    if (!building().act_over || TO_LOOK_AT.includes(event.itemIndex)) return
    event.prevent()
    Tools.float(Lang.hd147)
  }

  private turn(tab: Tab): void {
    // Noted before fresh_cview below, so that the dots are worked out with this look already
    // counted.
    if (tab === Tab.packs) store.check_user_locals(SEEN, { date: true })
    // What she has done meanwhile has changed her place.
    if (tab === Tab.ranks) Tools.cs_data({ t: OZ_NETS.CS_ZHENXING_RANK, act_id: building().edition })
    this.fresh_cview()
  }

  /** It has begun, or ended: then what nobody can use any longer gives way to the ranking. */
  private turns(): void {
    building().light_building()
    if (building().act_over && !TO_LOOK_AT.includes(this.tab_ui.selectedIndex)) {
      // turn is called by hand because it also asks the server for the ranking; fresh_cview alone
      // would redraw with the places known so far.
      this.tab_ui.selectedIndex = Tab.ranks
      this.turn(Tab.ranks)
    } else this.fresh_cview()
  }

  private draw(): void {
    const { preview, draws, sheet_g, packs, shop, ranks } = this
    const { edition } = building()
    const shows = shows_of('ACTBUILDSHOW', edition)
    const tab = this.tab_ui.selectedIndex
    const on_paper = [packs, shop, ranks]
    preview.visible = tab === Tab.preview
    draws.visible = tab === Tab.draws
    sheet_g.visible = tab > Tab.draws
    // Places 0, 1 and 2 added to Tab.packs give 2, 3 and 4, so on_paper must keep the order of the
    // enum.
    for (const [place, panel] of on_paper.entries()) panel.visible = tab === Tab.packs + place
    // Only the panel in view is given data. The others catch up when their tab is chosen, since
    // each turn comes back here.
    if (tab === Tab.preview) preview.set_data(building().act_over ? farewell(shows) : shows)
    if (tab === Tab.draws) draws.set_data(edition)
    if (tab === Tab.packs) packs.set_data([pack_shelf()], BuildPackRender)
    if (tab === Tab.shop) shop.set_data(edition)
    if (tab === Tab.ranks) ranks.set_data(edition)
  }
}
