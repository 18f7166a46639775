/*
 * Frames the card event with five tabs: heroes, cards, shop, tasks and a gift pack. Opening it
 * wires the buttons, puts out the event's "first" dot, selects a tab and refreshes. A refresh
 * redraws head and tabs, then `draw()` shows the page of the selected tab and gives data to that
 * page alone. The run is looked up anew at each access, so no stale one is kept.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { ActyTeamShopRender } from '../common/ActyTeamShopRender'
import { event_shelves } from '../common/event_shelves'
import { HeroShowUI } from '../common/HeroShowUI'
import { draw_head } from '../common/head'
import skin from './ActyQXBZScreen.skin.xml'
import { chosen_pack } from './chosen_pack'
import { tabs_of } from './tabs'

/**
 * The values are places in the tab list, so their order must match `Lang.round_tabs`. Callers also
 * pass them as `idx`.
 */
enum Tab {
  preview,
  cards,
  shop,
  tasks,
  pack,
}

const rounds = () => retrv('Acty2Proxy')

/** Cards in rounds, each with a grand prize that she has chosen. */
export class ActyQXBZScreen extends view(skin)<{ act_id: number; idx?: number }> {
  /**
   * Tables for all the tabs are named up front, since she can switch to any of them once the
   * screen is open.
   */
  static override readonly oz_support = () => [
    ...['ACTYQXBZAWARD', 'ACTYQXBZSHOW', 'ACTYQXBZSHOP', 'ACTY146_TASK', 'ACTY146_LIBAO'].map((name) => `api.${name}`),
    ...['hh_cig', 'LIBAO', 'RECHARGE', 'SKIN', 'URGENTMAIN', 'HJMAIN'].map((name) => `api.${name}`),
    ...HeroShowUI.NEEDS,
  ]

  override screen_all = true

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_rounds' }))
    light(event_dot(this.adata.act_id, 'first'), false)
    this.draw_tabs()
    // The list is filled first, so that there is a tab to select. With `??` an `idx` of 0 still
    // opens the preview instead of falling back to the cards.
    this.tab_ui.selectedIndex = this.adata.idx ?? Tab.cards
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run } = this
    draw_head(this, run)
    this.draw_tabs()
    this.draw()
  }

  /** The grand prize that was just being shown is told wherever she goes. */
  override on_remove(): void {
    // The card page waits 1500 ms before it makes this call itself. If she leaves during that
    // time, the awards are shown from here.
    rounds().show_qxbz_won()
  }

  private get run() {
    return rounds().get_acty(this.adata.act_id)
  }

  private draw_tabs(): void {
    const data = tabs_of(this.adata.act_id, Lang.round_tabs, Tab.tasks)
    this.tab_ui.set_list({ data }, this.draw, this)
  }

  private draw(): void {
    const { run, preview, cards, sheet_g, shop, tasks, pack } = this
    const tab = this.tab_ui.selectedIndex
    // Without a run the pages stay as they are: the calls below need its id.
    if (!run) return
    preview.visible = tab === Tab.preview
    cards.visible = tab === Tab.cards
    // The shop and the tasks lie on one common sheet, so it must be visible for both.
    sheet_g.visible = tab === Tab.shop || tab === Tab.tasks
    shop.visible = tab === Tab.shop
    tasks.visible = tab === Tab.tasks
    pack.visible = tab === Tab.pack
    if (tab === Tab.preview) preview.init_hero_data(Number(run.id))
    // Runs on every refresh too: the card page compares the new record with the one on its table
    // and decides whether to shuffle, turn a card or just draw.
    if (tab === Tab.cards) cards.init_acty_id(run)
    if (tab === Tab.shop)
      shop.set_data(
        event_shelves(run.id, () => this.fresh_cview()),
        ActyTeamShopRender,
      )
    if (tab === Tab.tasks) tasks.init_welfare_data(run)
    if (tab === Tab.pack) pack.set_data(chosen_pack(run, 'scene-street_jpg'))
  }
}
