/*
 * Lists the activities under tabs. The tab and the scroll place are kept in Acty2Proxy as CURTYPE
 * and CURSCO, not in the view, so they outlast it. lead_to turns a request into a tab and a row,
 * and draw fills tabs and list from the proxy; tab taps and most notifications come back to draw.
 * On removal the scroll place is written back for the next opening.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { acty_type } from '#core/names/activity'
import { scene_type } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AnyView, ViewName } from '#core/views/names'
import { view } from '#ui/base/view'
import { KINDS } from '../state/Listing'
import { STONES } from '../state/wheel/rules'
import { ActyRender } from './ActyRender'
import skin from './ActyScreen.skin.xml'

/** Without a tab or a row it opens where she has left it. */
interface ActyParam {
  /** A list kind; 4 is the fourth tab. */
  type?: number | undefined
  /** The row to show, by its schedule id or its act. */
  id?: Id | undefined
  /**
   * Looked at first: when it is given, `id` is not used.
   */
  act_id?: Id | undefined
  is_tips?: boolean
  pop_data?: { name: ViewName; param?: unknown } | undefined
}

const { XIAOHONGDIAN, NEW_XIAOHONGDIAN, FRESH_RIGHT, GOTOFUBEN, AVG_END } = OZ_NOTICE

const activities = () => retrv('Acty2Proxy')

/** The list of activities. */
export class ActyScreen extends view(skin)<ActyParam | undefined> implements Mediator {
  static override readonly oz_support = () => activities().acty_tables.map((table) => `api.${table}`)
  static override readonly oz_pictures = ({ type = activities().CURTYPE }: ActyParam = {}) =>
    activities().get_acty_by_type(type).name

  override init_view(): void {
    this.list.renderer = ActyRender
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_mediator(this)
    // Before lead_to, so that the list is drawn from activities that have just been checked.
    activities().check_all_acty()
    this.lead_to(this.adata ?? {})
    const { pop_data } = this.adata ?? {}
    if (pop_data) Tools.pop_view(pop_data.name as AnyView, pop_data.param)
  }

  /** With a tab or a row she is led there, who is here already. */
  override fresh_cview(to?: ActyParam): void {
    if (to?.type || to?.id || to?.act_id) this.lead_to(to)
    else this.draw()
  }

  private lead_to({ type = 0, act_id, id = 0 }: ActyParam): void {
    // An `id` is tried as a schedule id first and then as an act, so a number that is both leads
    // to the schedule row.
    const row = act_id ? activities().find_act(act_id) : (activities().find_row(id) ?? activities().find_act(id))
    // A row decides the tab, whatever `type` says. Otherwise `type` may be a kind or a place
    // counted from 1, and the first tab that fits either wins. The default 0 is no place, so
    // without a row the tab stays as it was.
    const kind = row?.showType ?? KINDS.find((each, place) => type === each || type === place + 1)
    // A newly chosen tab starts at the top; the place left in another list would mean nothing
    // here.
    if (kind) Object.assign(activities(), { CURTYPE: kind, CURSCO: 0 })
    this.draw()
    if (row)
      this.list.scrollTo(
        activities()
          .listed_runs(row.showType)
          .findIndex((run) => run.id === row.id),
      )
    else this.sco.scrollV = activities().CURSCO
  }

  private draw(): void {
    // The two functions are called without the proxy before them, so they must not rely on a
    // `this` from the call.
    const { CURTYPE, listed_runs, any_lit } = activities()
    const data = KINDS.map((type, place) => ({ type, txt: Lang.acty_tabs[place], ts: any_lit([type]) }))
    this.tab_ui.set_list({ data }, this.tab_click, this)
    this.tab_ui.selectedIndex = KINDS.indexOf(CURTYPE)
    this.list.data = listed_runs(CURTYPE)
    this.none_g.visible = !this.list.data.length
  }

  listNotificationInterests(): readonly string[] {
    return [XIAOHONGDIAN, NEW_XIAOHONGDIAN, FRESH_RIGHT, GOTOFUBEN, AVG_END]
  }

  handleNotification({ name, type }: Notification): void {
    // One notice jumps to another scene with its target set beforehand, and the end of a story
    // matters for MMWY alone. The others redraw the list.
    if (name === GOTOFUBEN) {
      retrv('ActyProxy').target_acty = STONES
      Tools.jump(scene_type.ljing2)
    } else if (name !== AVG_END) this.draw()
    else if (Number(type) === OZ_AVG.MMWY) Tools.pop_view('ActyMmwyAlert')
  }

  protected override onRemoved(): void {
    // Read before the parent's removal runs, while the scroller is still as she left it.
    activities().CURSCO = this.sco.scrollV
    super.onRemoved()
  }

  /** To where she was, not to the row that the list was opened for. */
  override way_back(): ActyParam {
    // The undefined values come after the spread and so cover the old request. lead_to then finds
    // neither row nor kind, and falls back on CURTYPE and CURSCO.
    return { ...this.adata, type: undefined, id: undefined, act_id: undefined, pop_data: undefined }
  }

  private tab_click(index: number): void {
    activities().CURTYPE = KINDS[index] ?? acty_type.tuijian
    this.draw()
    // After draw, when the new list is in place. The order of KINDS is that of the tabs, so the
    // index is enough to find the kind.
    this.sco.scrollV = 0
  }
}
