/*
 * Draws an event screen whose tabs switch between the pools, a list of claimable steps and a list
 * of packs. fresh_cview rebuilds the head and the tabs with their red dots, then calls draw, which
 * the tab list also holds as its callback. draw reads the selected tab, shows the matching part
 * and fills only that one. The run is fetched from Acty2Proxy at each reading, so nothing about
 * the event is kept here between refreshes.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DrawResult } from '#palace/state/draws'
import { DAYS, TODAY } from '#spirit/state/pool_steps'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { draw_head } from '../common/head'
import { packs_of } from '../common/packs'
import { ELVES } from '../state/elves/rules'
import { CHOSEN, FIXED } from '../state/wishes/packs'
import { Acty87Render } from './Acty87Render'
import skin from './Acty87Screen.skin.xml'
import { ElfPackRender } from './ElfPackRender'

/**
 * The order is that of Lang.elf_tabs: the index of a caption becomes its type, and draw compares
 * these values with selectedIndex.
 */
enum Tab {
  pools,
  today,
  days,
  packs,
}

const lit = (type: number): boolean => !!Tools.get_tishi(event_dot(ELVES, type))

/** Spirits out of three pools. */
export class Acty87Screen extends view(skin) {
  static override readonly oz_support = () =>
    ['ELFPOOL', 'ELFPICK', 'ELFPOOLQWARD', 'ACTY146_LIBAO', 'LIBAO', 'RECHARGE'].map((name) => `api.${name}`)

  override screen_all = true

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'elfactivity' }))
    this.fresh_cview()
  }

  /** With the result of a draw that has brought somebody rare: the light comes first. */
  override fresh_cview(result?: DrawResult): void {
    const { run } = this
    const tabs: string[] = Lang.elf_tabs
    const dots: Partial<Record<Tab, boolean>> = { [Tab.today]: lit(TODAY), [Tab.days]: lit(DAYS) }
    draw_head(this, run)
    // Pools and packs have no entry in dots, so their undefined becomes false here.
    const data = tabs.map((txt, type) => ({ txt, type, ts: !!dots[type as Tab] }))
    this.tab_ui.set_list({ data, turns: [this.steps] }, this.draw, this)
    this.draw()
    // A plain refresh passes no result and ends with the drawing above.
    if (result?.items) play_then(this, 'fuyao', () => Tools.pop_view('XXiuResAlert', result))
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(ELVES)
  }

  private draw(): void {
    const { run, pools, sheet_g, steps, packs } = this
    const tab = this.tab_ui.selectedIndex
    // Without a run the parts keep the visibility and the content they had.
    if (!run) return
    pools.visible = tab === Tab.pools
    sheet_g.visible = tab !== Tab.pools
    steps.visible = tab === Tab.today || tab === Tab.days
    packs.visible = tab === Tab.packs
    if (tab === Tab.pools) pools.set_data(run)
    // Both step tabs share one list, so it is filled anew with the steps of today or of the days
    // at each change.
    if (steps.visible) steps.set_data(retrv('LingYaoProxy').steps_of(tab === Tab.today ? TODAY : DAYS), Acty87Render)
    if (tab === Tab.packs)
      packs.set_data([{ rows: [...packs_of(ELVES, CHOSEN), ...packs_of(ELVES, FIXED)] }], ElfPackRender)
  }
}
