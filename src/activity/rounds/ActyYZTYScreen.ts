/*
 * Shows a fair with three tabs: shop, gift pack and tasks. `init_view` decides once whether the
 * bag button appears, wires the buttons and selects the tab; later refreshes go through
 * `fresh_cview`, which redraws head, tabs and the open page. The run is looked up anew each time.
 * Its `id` selects shelves and tasks, its `act_id` the texts.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { ActyTeamShopRender } from '../common/ActyTeamShopRender'
import { event_shelves } from '../common/event_shelves'
import { draw_head } from '../common/head'
import { fair_tasks } from '../state/rounds/fair'
import skin from './ActyYZTYScreen.skin.xml'
import { ActyYZTYTaskRender } from './ActyYZTYTaskRender'
import { chosen_pack } from './chosen_pack'
import { tabs_of } from './tabs'

/**
 * Places in the tab list, in the order of `Lang.fair_tabs`. Shop, at 0, is where the screen opens
 * if no `idx` is given.
 */
enum Tab {
  shop,
  pack,
  tasks,
}

/** Things of the fair itself in its bag. */
const OWN = 1

/** A fair: two heroes who open its shop, a gift pack, and tasks. */
export class ActyYZTYScreen extends view(skin)<{ act_id: Id; idx?: number }> {
  static override readonly oz_support = () =>
    ['ACTYQXBZSHOP', 'ACTYZTASK', 'ACTY146_LIBAO', 'LIBAO', 'RECHARGE', 'ZXSYEQUIP'].map((name) => `api.${name}`)

  override screen_all = true

  override init_view(): void {
    const { act_id, idx = Tab.shop } = this.adata
    // `act_id` may come as a string, and is made a number for the filter. With no rows of the
    // fair's own, the bag button stays hidden.
    const own = ApiTool.getAPINodes('ZXSYEQUIP', { type: OWN, act_id: Number(act_id) })
    this.bag_b.visible = !!own?.length
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    // The bag gets the same `act_id`, so it shows the things of this fair.
    this.oz_evter(this.bag_b, 'touchTap', () => Tools.scene_change('ZXSYPackageScreen', { act_id }))
    this.draw_tabs()
    // Comes after the tabs are filled and before the first refresh, because `draw()` takes the
    // page from the selected index.
    this.tab_ui.selectedIndex = idx
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run } = this
    draw_head(this, run)
    this.draw_tabs()
    this.draw()
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(this.adata.act_id)
  }

  private draw_tabs(): void {
    const data = tabs_of(this.adata.act_id, Lang.fair_tabs, Tab.tasks)
    this.tab_ui.set_list({ data }, this.draw, this)
  }

  private draw(): void {
    const { run, sheet_g, shop, tasks, pack } = this
    const tab = this.tab_ui.selectedIndex
    // The head is drawn even without a run, but the pages below need one.
    if (!run) return
    // Shop and tasks share this sheet, and the pack lies outside it.
    sheet_g.visible = tab !== Tab.pack
    pack.visible = tab === Tab.pack
    shop.visible = tab === Tab.shop
    tasks.visible = tab === Tab.tasks
    // An event without an entry in `ylzl01` spreads an empty list, so the text is formatted
    // without values instead of failing.
    const note = Tools.format(Lang.ylzl02, ...(Lang.ylzl01[run.act_id] ?? []))
    // The note is put on copies, so the shelves that `event_shelves` returned are not changed.
    const shelves = event_shelves(run.id, () => this.fresh_cview()).map((shelf) => ({ ...shelf, note }))
    if (tab === Tab.shop) shop.set_data(shelves, ActyTeamShopRender)
    if (tab === Tab.tasks) tasks.set_data(fair_tasks(run.id), ActyYZTYTaskRender)
    // Each player buys it once, whatever other packs allow.
    if (tab === Tab.pack) pack.set_data({ ...chosen_pack(run, 'scene-street_jpg'), limit: 1 })
  }
}
