/*
 * Draws the New Year event as three tabs, of which one is visible at a time. A redraw without
 * awards renews head, dots and tabs and then draws the chosen tab; a reply with awards goes to the
 * wheel alone. Packs are reckoned from their place in the list, which picks both the discount and
 * the scene, and the tasks decide the dot of their tab as well as the button that claims them all.
 */
import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import { draw_head } from '#activity/common/head'
import { offered_once, type PackRow, packs_of } from '#activity/common/packs'
import { type EventTask, tasks_in } from '#activity/state/event_tasks'
import { CHOSEN } from '#activity/state/wishes/packs'
import { retrv } from '#core/facade/proxies'
import { NEW_YEAR } from '#core/names/activity'
import { event_dot } from '#core/names/dots'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { ClaimRender } from '#ui/awards/ClaimRender'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { OfferedPack } from '#ui/trade/PackRowRender'
import skin from './ActyNewYearScreen.skin.xml'

/**
 * The values 0, 1 and 2 index the tab titles and the dots in fresh_cview, so all three must keep
 * the same order.
 */
enum page {
  packs,
  wheel,
  tasks,
}

/** How many tenths of its worth each pack costs, by their places. */
const TENTHS = [2, 4, 5]
const SCENES = ['scene-orchard_jpg', 'scene-street_jpg?time:night', 'scene-heavens_jpg']

function offered_here(row: PackRow, place: number): OfferedPack {
  const { price } = row
  const tenths = TENTHS[place]
  // Works back from the price paid to the full one: 30 at 2 tenths gives 10 * 30 / 2 = 150,
  // written "150|30". A fourth pack has no entry in TENTHS and keeps its plain price.
  return { ...offered_once(row), price: tenths ? `${(10 * price) / tenths}|${price}` : price }
}

/** New Year: packs of which she buys one, a wheel, and tasks. */
export class ActyNewYearScreen extends view(skin)<{ act_id: number }> {
  static override readonly S_NAME = 'ActyNewYearScreen'
  static override readonly oz_support = () =>
    ['acty146_cig', 'ACTY146_LIBAO', 'ACTY146_TASK', 'LIBAO', 'RECHARGE'].map((table) => `api.${table}`)

  override screen_all = true

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.all_b, 'touchTap', () => this.claim_all())
    this.oz_evter(this.sm_b, 'touchTap', () =>
      Tools.pop_view('TYwordShuoMingAlert', { type: sm_type.act_newyear_task }),
    )
    this.fresh_cview()
  }

  override fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    // Returning here leaves tabs, dots and head as they are while the wheel deals with the draw.
    if (drawn?.awards) {
      this.wheel_ui.fresh_cview(drawn)
      return
    }
    const { run } = this
    // By page: packs never show a dot, the wheel asks for its notice, and tasks show one when
    // something can be claimed.
    const dots = [false, Tools.get_tishi(event_dot(NEW_YEAR, 'lq')), this.ready]
    const data = Lang.acty209_001.map((txt: string, type: page) => ({ txt, type, ts: dots[type] }))
    draw_head(this, run)
    this.tab_ui.set_list({ data }, this.draw, this)
    this.draw()
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(this.adata.act_id)
  }

  private get tasks(): EventTask[] {
    // Without a running event there are no tasks, so ready and the list need no check of their
    // own.
    return this.run ? tasks_in(this.run) : []
  }

  private get ready(): boolean {
    // Judges each task by the same look that its row in the list shows, so the dot and the rows
    // agree.
    return any_ready(this.tasks.map(ClaimRender.look_of(Acty146TaskRender)))
  }

  private draw(): void {
    // Made a number because the strict comparisons below would fail for a string.
    const type: page = Number(this.tab_ui.type)
    this.packs_g.visible = type === page.packs
    this.wheel_ui.visible = type === page.wheel
    this.tasks_g.visible = type === page.tasks
    if (type === page.packs) this.draw_packs()
    else if (type === page.wheel) this.wheel_ui.fresh_cview()
    else {
      oz_grayfy(this.all_b, this.ready)
      this.claims.set_data(this.tasks, Acty146TaskRender)
    }
  }

  /** Of all of them each player buys one. */
  private draw_packs(): void {
    // The map passes each index on as the place, so the order of packs_of decides which discount a
    // pack gets.
    const packs = packs_of(this.adata.act_id, CHOSEN).map(offered_here)
    const data = packs.map(({ id: type, name: txt }) => ({ type, txt }))
    // The method is its own callback: choosing another pack runs it again from the top.
    this.pack_tab.set_list({ data }, this.draw_packs, this)
    const place = packs.findIndex(({ id }) => id === Number(this.pack_tab.type))
    const pack = packs[place]
    // While the tab names none of these packs, findIndex gives -1 and there is nothing to draw.
    if (!pack) return
    // A missing count becomes NaN, which is not above 0, so it counts as not bought. The shown
    // pack is left out, since its own purchase is covered by its own locked text.
    const has_other = packs.some(({ id, bought }) => id !== pack.id && Number(bought) > 0)
    this.pack_ui.set_data({
      ...pack,
      locked: has_other ? Lang.acty209_004 : pack.locked,
      note: `${Lang.acty209_005}，${Lang.acty209_020}`,
      picture: 'thing-gift_png',
      scene: SCENES[place],
    })
  }

  private claim_all(): void {
    // The request takes its id from the run, so it needs one as well as a ready task.
    if (this.ready && this.run) Tools.cs_data({ t: OZ_NETS.CS_146_TASK, act_id: this.run.id, page: 0 })
    else Tools.float(Lang.acty14627)
  }
}
