/*
 * Shows the tasks of the day with their point boxes, and on a second tab the treasure maps, if
 * that view is registered. fresh_cview is the centre: it reads the chosen tab, swaps title, help
 * and groups, and then fills just the tab in front. The tasks are drawn from GameProxy each time,
 * while the maps are loaded once and then kept. The count of ready awards and the claim-all button
 * share one filter, so that a late meal is left out of both.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { answer_dots, light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { TaskState } from '../state/day_tasks'
import type { ShownTask } from '../state/game/Tasks'
import { claim_tasks, TaskRender } from './TaskRender'
import skin from './TaskView.skin.xml'

const MAPS = 'BZMWenScreen'
const FOR_MAPS = 'api.CLOTHZHIZUO api.TREASUREMIBAOAWARD api.TREASUREMIBAODPS api.cb_cig data.6301 data.6305 data.6311'
const TABS = [
  { dot: 'task_day', help: sm_type.dailyactivity },
  { dot: 'task_bzmw', help: sm_type.treasure },
] as const

/** A meal that she is late for is only claimed by itself. */
const goes_with_all = ({ jd, bl }: ShownTask): boolean => jd === TaskState.ready && !bl

/** The tasks of the day with their boxes, and on a second tab the treasure maps. */
export class TaskView extends popup(skin)<{ type?: number } | undefined> {
  /**
   * The data for the maps is asked for only when their view is registered, because without it
   * nothing here would use them.
   */
  static override readonly oz_support = () => [
    'api.DAILYACTIVITY',
    'api.DAILYPOINT',
    ...(views.has(MAPS) ? FOR_MAPS.split(' ') : []),
  ]

  override fullcover = true
  /**
   * True from the moment loading starts, not only once the maps are there.
   */
  private has_maps = false

  override init_view_by_type(): void {
    this.currentState = views.has(MAPS) ? '' : 'alone'
    this.oz_evter(this.title_ui, 'touchTap', this.back)
    this.oz_evter(this.all_b, 'touchTap', this.yjlq)
    // Fills the tab list before a tab is chosen in it and before fresh_cview reads the choice.
    this.check_red()
    if (views.has(MAPS)) this.tab_ui.selectedIndex = this.adata?.type ?? 0
    this.fresh_cview()
    Tools.fresh_day_task()
  }

  override fresh_cview(): void {
    this.check_red()
    const maps = this.tab_ui.selectedIndex === 1
    this.title_ui.btitle = Lang.ntask01[Number(maps)]
    this.title_ui.add_sm_btn(TABS[maps ? 1 : 0].help)
    // The task tab has to put undefined here, or the explanation of the maps would stay on the
    // shared title after she switches back.
    this.title_ui.on_explain = maps ? () => Tools.pop_view('BZMWenSMAlert') : undefined
    this.task_g.visible = !maps
    this.bzmw_g.visible = maps
    // Nothing waits for the maps. A failed load is caught inside, so it does not surface as an
    // unhandled rejection.
    if (maps) void this.fresh_bzmw()
    else this.fresh_task()
  }

  /** A festival behind it shows tasks of its own. */
  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
    const scene = AppConfig.CURR_SCENE_ID
    const kind =
      (scene === 'ActyNewYearScreen' && find_proxy('Acty2Proxy')?.act_newyear) ||
      (scene === 'Acty146Screen' && retrv('Acty146Proxy').acty_type_id)
    // The kind stays falsy unless one of the two festival screens is behind, and then no message
    // is sent.
    if (kind) Tools.cs_data({ t: OZ_NETS.CS_146_MAIN, act_id: retrv('Acty2Proxy').check_acty_by_type(kind) })
  }

  private check_red(): void {
    const data = TABS.map(({ dot }, type) => ({
      type,
      name: `ttab${type}`,
      txt: Lang.ntask01[type],
      ts: retrv('DataProxy').get_tishi(dot),
    }))
    // The place in TABS serves as tab index, name and text index at once, so TABS and Lang.ntask01
    // must keep the same order.
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
  }

  private fresh_task(): void {
    const player = retrv('GameProxy')
    const tasks = player.get_dailytask_info()
    const boxes = ApiTool.getAPI('DAILYPOINT').map(({ id, jindu, award }) => ({
      need: jindu,
      award,
      done: player.hydu_lq.includes(String(id)),
      claim: { t: OZ_NETS.CS_HYDU_LQ, id },
    }))
    // Counts only boxes that the points she already has will open. Two ready tasks, one late meal
    // and an unopened box for 20 at 25 points make 3.
    const ready =
      tasks.filter(goes_with_all).length + boxes.filter(({ need, done }) => !done && need <= player.hydu).length
    this.claims.set_data(tasks, TaskRender)
    this.boxes.set_data(player.hydu, boxes)
    this.ready_t.text = ready ? Tools.format(Lang.claim_ready, ready) : Lang.task_renewed
    // The button can still be tapped when dimmed, and yjlq then floats a text.
    this.all_b.dimmed = !ready
    set_tishi(this.all_b, ready)
  }

  private async fresh_bzmw(): Promise<void> {
    if (this.has_maps) return
    // Set before the first wait, because fresh_cview may run again during the load and would
    // otherwise add a second copy of the maps.
    this.has_maps = true
    // The story comes once, as its mark is lit right before it opens. During the guide both are
    // skipped, so a later visit can still show it.
    if (!retrv('DataProxy').get_tishi('bzmw_avg') && !OZ_MARK.IN_GUIDE) {
      light('bzmw_avg', true, { kept: true })
      const api = { name: 'guide_juqing', key: 'chapter', value: 'treasure' }
      Tools.pop_view('AVGView', { cd: 'treasure', type: OZ_AVG.GUIDE, id: 0, api })
    }
    const Maps = await views.load(MAPS).catch(() => undefined)
    // A failed load sets this back to false, so that the next refresh of the tab tries again.
    this.has_maps = !!Maps
    // She may have closed the view while the maps were loading.
    if (!Maps || this.is_gone) return
    this.bzmw_g.addChild(new Maps())
    answer_dots(MAPS)
  }

  private yjlq(): void {
    const player = retrv('GameProxy')
    const tasks = player.get_dailytask_info().filter(goes_with_all)
    // With no task to claim, the empty list is still sent if is_hydu_lq holds, because the same
    // message takes the boxes too.
    if (tasks.length || player.is_hydu_lq()) claim_tasks(tasks)
    else Tools.float(Lang.task11)
  }

  private back(): void {
    // Over this screen the way back is a change of scene, and closing the view alone is for all
    // other places.
    if (AppConfig.CURR_SCENE_ID === 'Acty85Screen') Tools.scene_change('ActyScreen')
    else this.close_self()
  }
}
