/*
 * Shows the gifts on the tree, the price of the next one and the ways to riddles, tasks and shop.
 * The view is wired once and then drawn from the winter proxy by fresh_cview, which can run at any
 * time because it reads everything anew. The choice of a gift is the only state kept here: a tap
 * changes it and draws again, and the pick button sends it to the server.
 */
import { draw_head } from '#activity/common/head'
import { is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { WINTER } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { GeneralRender } from '#ui/cells/GeneralRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { type ShowcaseEntry, ShowcaseEntryRender } from '../common/ShowcaseEntryRender'
import { gift_cost, winter_gifts } from '../state/riddles/winter'
import skin from './ActyShengDanScreen.skin.xml'

const CELL = 118

const winter = () => retrv('Acty55Proxy')

/** A snowy night: gifts hang on a tree, and riddles and tasks bring what takes them down. */
export class ActyShengDanScreen extends view(skin)<void> {
  static override readonly S_NAME = 'ActyShengDanScreen'
  static override readonly oz_support = () => ['api.XMASAWARD', 'api.XMASCOST', 'api.XMASTASK']

  override screen_all = true

  /** The gift that she has chosen: its row. */
  private chosen = 0

  override init_view(): void {
    this.entries.renderer = ShowcaseEntryRender
    this.gifts.renderer = GeneralRender
    // The token on show is taken from the price of the first gift, so it follows the table when
    // another item serves as payment.
    const { type, id } = Tools.get_cost(gift_cost(0))
    this.token_ui.set_data(`${type}|${id}`)
    this.oz_evter(this.gifts, 'itemTap', ({ itemIndex }: ListEvent<ItemCellData>) => this.choose(itemIndex))
    this.oz_evter(this.pick_b, 'touchTap', () => this.pick())
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'winter' }))
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run } = this
    const { jl_ids } = winter()
    // The price depends on how many gifts she has taken, not on which one she wants: after two,
    // gift_cost(2) is asked. Without a further price, cost is undefined and the button shows a
    // text instead.
    const [cost] = Tools.get_award(gift_cost(jl_ids.length))
    // A gift that has been taken since she chose it must not stay chosen, or the button would
    // offer it again. 0 stands for no choice.
    if (jl_ids.includes(this.chosen)) this.chosen = 0
    draw_head(this, run)
    this.entries.data = this.ways()
    // One cell is drawn per gift, from the first thing of its award. The places must match those
    // of winter_gifts, because choose finds the row by the place that was tapped.
    this.gifts.data = winter_gifts().flatMap(({ id, awards }) =>
      Tools.get_award(awards)
        .slice(0, 1)
        .map((thing) => ({ ...thing, chicun: CELL, has_get: jl_ids.includes(id), item_tip: false })),
    )
    // Gives -1 as long as nothing is chosen, so no cell is marked.
    this.gifts.selectedIndex = winter_gifts().findIndex(({ id }) => id === this.chosen)
    this.pick_b.set_price(cost ?? Lang.tylistbtn1[2])
    this.pick_b.dimmed = !cost || !this.chosen
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(WINTER)
  }

  private ways(): ShowcaseEntry[] {
    const { riddles, tasks, shop } = Lang.winter_entries
    const { riddle, tasks_ready } = winter()
    // The riddle is 0 when none is left, which makes ts false.
    return [
      { label: riddles, thing: 'lantern', ts: !!riddle, enter: () => Tools.pop_view('ShengDanDmAlert') },
      { label: tasks, thing: 'scroll', ts: tasks_ready, enter: () => Tools.pop_view('ShengDanTaskAlert') },
      { label: shop, thing: 'gown', enter: () => Tools.pop_view('ShengDanDH') },
    ]
  }

  private choose(place: number): void {
    // A place without a gift yields 0 and so clears the choice.
    const { id = 0 } = winter_gifts()[place] ?? {}
    // Tapping a gift that she already has only tells her so; an earlier choice remains.
    if (winter().jl_ids.includes(id)) Tools.float(Lang.winter_taken)
    else this.chosen = id
    this.fresh_cview()
  }

  private pick(): void {
    // An event that is over is reported before a missing choice, since choosing would not help
    // then.
    if (!this.run || !is_running(this.run)) Tools.float(Lang.acty_msj28)
    else if (!this.chosen) Tools.float(Lang.acty_sd046)
    else Tools.cs_data({ t: OZ_NETS.CS_ACTY55_PICK, jl_id: this.chosen })
  }
}
