/*
 * Fills the shared stage popup for one stage, in either of two shapes. A row with a `jqid` is a
 * story, which may be held back by a task; a row without one is a battle with enemies, a supporter
 * and sweeps. The row is looked up from the stage id on each use, and the proxies say what is
 * cleared and how far the task is. The main button goes to the story, the task or the fight by the
 * same two questions.
 */
import { retrv } from '#core/facade/proxies'
import { weekend_act } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { oz_grayfy } from '#ui/buttons/grey'
import { cleared, drops_of, is_elite, SWEEPS, stage_label, task_of, task_progress } from '../state/stage_lines'
import { tell_story } from './open_stage'
import { StageAlert, type StageParam } from './StageAlert'

/** A stage of the main story: its battle, or its story and what must be done first. */
export class FBTZhanAlert extends StageAlert<StageParam> {
  static override readonly S_NAME = 'FBTZhanAlert'
  static override readonly oz_support = () => ['api.STAGE']

  private get stage_api(): Row<'STAGE'> {
    return ApiTool.getStageNode({ id: this.adata.stage }) as Row<'STAGE'>
  }

  /**
   * Holds only for an elite stage that is already cleared, while the activity runs; the weekend
   * one is asked about if the caller names none.
   */
  private get doubled(): boolean {
    const { stage, acty_id = weekend_act.ljing } = this.adata
    return is_elite(stage) && cleared(stage) && !!retrv('ActyProxy').check_act_open(acty_id)
  }

  /** The task that keeps the stage closed. */
  private get open_task(): ReturnType<typeof task_of> {
    // Once `parameter_lq` is not zero the task is done, and nothing keeps the story closed, even
    // if the row has a task.
    return Number(retrv('FubenProxy').fb_task.parameter_lq) ? undefined : task_of(this.stage_api)
  }

  protected fill(): void {
    const row = this.stage_api
    const { id, jqid, bg, FDBonus } = row
    const [banner, place] = bg.split('|')
    this.alert_title_t.text = stage_label(id)
    this.bg_p.source = `${jqid ? banner : place}_jpg${is_elite(id) ? '?time:night' : ''}`
    // The bonus for the first win is listed only until the stage is cleared; the drops stay.
    this.drops.set_data(awards.costhb([...awards.get_award(cleared(id) ? '' : FDBonus), ...drops_of(row)]))
    this.double_g.visible = this.doubled
    if (jqid) this.change_to_plot()
    else this.init_enemy(row, row.BossPosition, row.Monster_Bubble)
  }

  private change_to_plot(): void {
    // Asks for the task itself and not for `open_task`, so that a finished one still shows, with a
    // check mark.
    const task = task_of(this.stage_api)
    const { open_task, task_g } = this
    this.view_g.height = 180
    this.zhuzhan_g.present = this.sdang10_b.present = this.hint_t.present = false
    this.tzhan_b.label = Lang.juqinganiu_0[1]
    if (!task) return
    task_g.present = true
    this.task_p.source = open_task ? 'lock_png' : 'check_png'
    this.task_t.text = task.text
    this.progress_t.text = open_task
      ? task_progress(task, Number(retrv('FubenProxy').fb_task.params))
      : Lang.fb_task_done
    this.oz_evter(task_g, 'touchTap', () => Tools.pop_view('FBTaskAlert', { type: task.type }))
  }

  /**
   * Without `cishu` the runs left are not known yet and that part is dropped from the hint; a 0 is
   * known and is shown.
   */
  protected fresh_saodang(cishu?: number): void {
    const { id, KeyStage, VitalityCost } = this.stage_api
    // Sweeping takes a cleared stage whose row has a `KeyStage`; the others show a fixed line for
    // their kind instead of the runs left.
    const sweeps = cleared(id) && !!KeyStage
    const rest = sweeps
      ? cishu !== undefined && Tools.format(Lang.fb_runs_left, cishu)
      : Lang.fb202[is_elite(id) ? 1 : 0]
    this.sdang10_b.label = Tools.format(Lang.fb025, SWEEPS.many)
    oz_grayfy(this.sdang10_b, sweeps)
    this.hint_t.text = [`${Lang.fb051} ${VitalityCost}`, rest].filter(Boolean).join('　·　')
  }

  protected rewards() {
    const row = this.stage_api
    // While doubled, and if the row has a `UIreward1`, only the last drop is shown as 2 with the
    // mark: of three drops, the one at place 2.
    const { doubled } = this
    const learnt = [
      { type: itemtype.NWJY, item_id: 0, num: row.ExpReward },
      { type: itemtype.SCJY, item_id: 0, num: row.HeroExpReward },
      { type: itemtype.LYJY, item_id: 0, num: row.ElfExpReward },
    ]
    const [name, name2, name3] = Lang.fb212
    return {
      name,
      items: learnt.filter(({ num }) => num > 0),
      name2,
      items2: awards.get_award(row.FDBonus),
      name3,
      items3: drops_of(row).map((drop, place, { length }) =>
        doubled && row.UIreward1 && place === length - 1 ? { ...drop, num: 2, fb_sbei: true } : drop,
      ),
    }
  }

  protected sweep(): void {
    Tools.notice(OZ_NOTICE.FUBEN_SAODANG, SWEEPS.many)
  }

  protected challenge(): void {
    const { stage_api: row, open_task } = this
    if (!row.jqid) this.fight(row)
    else if (open_task) Tools.pop_view('FBTaskAlert', { type: open_task.type })
    else {
      tell_story(row)
      this.close_self()
    }
  }

  private fight({ id: stage, VitalityCost }: Row<'STAGE'>): void {
    // A cleared stage of the easy line is not fought again, only an elite one is. The checks run
    // in order, so the gems are looked at only if there is stamina enough.
    if (cleared(stage) && !is_elite(stage)) Tools.float(Lang.fb207)
    else if (retrv('DataProxy').check_tili(VitalityCost) && retrv('HeroProxy').check_gem_num()) {
      this.engage_supporter()
      // The key `sup` is left out of the message when no supporter is set.
      const sup = retrv('FubenProxy').cur_sup
      Tools.cs_data({ t: OZ_NETS.CS_FUBEN_CHUZHAN, stage, ...(sup && { sup }) })
    }
  }
}
