/*
 * Shared screen of the gift-day events: subclasses supply the rules text and, if they like, pages
 * that come before the rest. Each redraw fetches the event anew, draws the head and hands the days
 * widget the first pages followed by the task page, whose list is drawn only when its draw is
 * called. The button that claims everything and its grey look both depend on the same ready
 * getter.
 */
import type { GiftPage } from '#activity/common/GiftDaysUI'
import { draw_head } from '#activity/common/head'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready, UNREACHED_LAST } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './GiftDaysScreen.skin.xml'
import { GiftTaskRender } from './GiftTaskRender'

/** Packs that give something on each day around New Year, and awards for buying them. */
export abstract class GiftDaysScreen extends view(skin)<{ act_id: number }> {
  /**
   * A function rather than a list, so that a subclass can call it and add its own needs.
   */
  static override readonly oz_support = (): readonly string[] =>
    ['NEWYEAR2024LIBAO', 'NEWYEAR2024TASK', 'LIBAO', 'RECHARGE'].map((table) => `api.${table}`)

  override screen_all = true

  protected abstract readonly rules: string

  private get act_id(): number {
    return this.adata.act_id
  }

  /** What stands before the packs. */
  protected first_pages(): GiftPage[] {
    return []
  }

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: this.rules }))
    this.oz_evter(this.all_b, 'touchTap', () => this.claim_all())
    // The base class gives the heroes to no page, so they stay hidden unless a subclass does.
    this.heroes.visible = false
    retrv('Acty2Proxy').check_red_212(this.act_id)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { act_id } = this
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const ts = Tools.get_tishi(event_dot(act_id, 'task'))
    const tasks = { txt: Lang.gift_tasks, ts, ui: this.tasks_g, draw: () => this.draw_tasks() }
    draw_head(this, run)
    this.days.set_data({ act_id, run, pages: [...this.first_pages(), tasks] })
  }

  private get tasks() {
    // No rows become an empty list, which ready and draw_tasks can both work through.
    return ApiTool.getAPINodes('NEWYEAR2024TASK', { act_id: this.act_id }) ?? []
  }

  private get ready(): boolean {
    return any_ready(this.tasks.map((task) => retrv('Acty2Proxy').gift_task(task)))
  }

  private draw_tasks(): void {
    oz_grayfy(this.all_b, this.ready)
    this.claims.set_data(this.tasks, GiftTaskRender, UNREACHED_LAST)
  }

  private claim_all(): void {
    // One request without a task_id covers the event, where a row of GiftTaskRender sends its own
    // task_id. A tap with nothing ready sends nothing and only floats a text.
    if (this.ready) Tools.cs_data({ t: OZ_NETS.CS_XCLQ_TASK, act_id: this.act_id, type: 1 })
    else Tools.float(Lang.acty14627)
  }
}
