/*
 * Fills the stage popup for a stage of a trial, from the tables' rows for the stage and type it
 * was opened with. The drops, already multiplied by the trial's factor, go both into the popup's
 * list and into the tip, where the guardians' gifts join them under their own titles. A battle and
 * a sweep both have to pass may_try first; the sweep is then a single message to the server.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { server_clock } from '#core/tools/server_clock'
import { Tools } from '#core/tools/Tools'
import { write_line } from '#ui/text/write_line'
import { factor_of, type Gift, gift_lines, gifts_of } from '../common/gift_lines'
import { SWEEPS } from '../state/stage_lines'
import { StageAlert, type StageParam } from './StageAlert'

interface TrialParam extends StageParam {
  /** The trial, and the stars won in this stage of it. */
  type: number
  state: number
  name?: string
}

/** A stage of the temple's trials, with what her guardians add to its drops. */
export class TMTZhanAlert extends StageAlert<TrialParam> {
  static override readonly S_NAME = 'TMTZhanAlert'
  static override readonly oz_support = () =>
    ['TAIMIAOTEST', 'TAIMIAOTESTSTAGE', 'TAIMIAOTESTBATTLE', 'GUARD'].map((table) => `api.${table}`)

  private get stage_api(): Row<'TAIMIAOTESTSTAGE'> {
    // The cast takes it for granted that the stage is in the table; the callers read its fields
    // without a check.
    return ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id: this.adata.stage }) as Row<'TAIMIAOTESTSTAGE'>
  }

  private get factor(): number {
    return factor_of(this.adata.type)
  }

  private get drops_now(): AwardEntry[] {
    // Copies each drop, so the entries from get_award keep their own num: with a factor of 2, a
    // num of 50 shows as 100.
    return awards.get_award(this.stage_api.drop_group).map((drop) => ({ ...drop, num: drop.num * this.factor }))
  }

  private get trial_name(): string {
    return ApiTool.getAPINode('TAIMIAOTEST', { id: this.adata.type })?.name ?? ''
  }

  protected fill(): void {
    const { stage: stage_id, state, name = this.trial_name } = this.adata
    // Of several waves only the last is shown.
    const wave = ApiTool.getAPINodes('TAIMIAOTESTBATTLE', { stage_id })?.at(-1)
    this.alert_title_t.text = name
    this.bg_p.source = 'scene-temple_jpg'
    this.drops.set_data(this.drops_now)
    this.double_g.visible = this.factor > 1
    // With no stars won in this stage there is no sweep button.
    this.sdang10_b.present = !!state
    this.sdang10_b.label = Tools.format(Lang.fb025, SWEEPS.of_trial)
    if (wave) this.init_enemy(wave, Number(wave.boss_position), this.stage_api.monster_bubble)
    write_line(this.guard_t, gift_lines(this.stage_api).join('\n'))
  }

  /**
   * The default is worked out anew at each call, so the calls without a number, at opening and at
   * TIME_CHECK, read the present count from FubenProxy.
   */
  protected fresh_saodang(cishu = retrv('FubenProxy').stage_info(this.adata.stage).cishu): void {
    this.hint_t.text = Tools.format(Lang.fb_tries_left, cishu)
  }

  protected rewards() {
    // Guardians with no gift above 0 are dropped before the first two are taken, so a lone giver
    // fills name2 and items2 wherever she stood in the list.
    const [first, second] = gifts_of(this.stage_api)
      .map(({ beast, gifts }) => ({ beast, gifts: gifts.filter(({ num }) => num > 0) }))
      .filter(({ gifts }) => gifts.length)
    const title = ({ beast }: Gift): string => `${beast.name}${Lang.guard23}:`
    return {
      name: Lang.fb212[2],
      items: this.drops_now.map((drop) => ({ ...drop, fb_sbei: this.factor > 1 })),
      ...(first && { name2: title(first), items2: first.gifts }),
      ...(second && { name3: title(second), items3: second.gifts }),
    }
  }

  /** Says why not. */
  private may_try(): boolean {
    const { cishu, time } = retrv('FubenProxy').stage_info(this.adata.stage)
    // Used-up tries are told before a time that is still ahead: with cishu 0 and a later time she
    // reads templetest012. If neither holds, refusal is false and nothing floats up.
    const refusal = cishu <= 0 ? Lang.templetest012 : time > server_clock.s_time && Lang.templetest005
    if (refusal) Tools.float(refusal)
    return !refusal
  }

  protected sweep(): void {
    if (this.may_try()) Tools.cs_data({ t: OZ_NETS.CS_CHECK_FB_SAODANG, stage: this.adata.stage })
  }

  protected challenge(): void {
    if (!this.may_try()) return
    // Has to come before start_pve_fight, so that cur_sup already names the supporter when the
    // battle starts.
    this.engage_supporter()
    retrv('FubenProxy').start_pve_fight({ mode: battle_mode.temple_test })
    Tools.close_pop('FbLevelAlert')
  }
}
