import { battle_mode } from '#core/battle/battle_mode'
import { find_proxy, retrv } from '#core/facade/proxies'
import { weekend_act } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { clock } from '#core/tools/clock'
import { Tools } from '#core/tools/Tools'
import { write_line } from '#ui/text/write_line'
import { SWEEPS } from '../state/stage_lines'
import { StageAlert, type StageParam } from './StageAlert'

interface TrialParam extends StageParam {
  /** The trial, and the stars won in this stage of it. */
  type: number
  state: number
  name?: string
}

/** In this trial guardians add an item of their own in place of a share of the drops. */
const OWN_ITEM_TRIAL = 2
const OWN_ITEM = 441

/** A stage of the temple's trials, with what her guardians add to its drops. */
export class TMTZhanAlert extends StageAlert<TrialParam> {
  static override readonly S_NAME = 'TMTZhanAlert'
  static override readonly oz_support = () =>
    ['TAIMIAOTEST', 'TAIMIAOTESTSTAGE', 'TAIMIAOTESTBATTLE', 'GUARD'].map((table) => `api.${table}`)

  private get stage_api(): Row<'TAIMIAOTESTSTAGE'> {
    return ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id: this.adata.stage }) as Row<'TAIMIAOTESTSTAGE'>
  }

  private get factor(): number {
    return retrv('ActyProxy').check_act_open(this.adata.acty_id ?? weekend_act.ljing) ? 2 : 1
  }

  private get drops_now(): AwardEntry[] {
    return awards.get_award(this.stage_api.drop_group).map((drop) => ({ ...drop, num: drop.num * this.factor }))
  }

  private get trial_name(): string {
    return ApiTool.getAPINode('TAIMIAOTEST', { type: this.adata.type })?.name ?? ''
  }

  protected fill(): void {
    const { stage: stage_id, type, state, name = this.trial_name } = this.adata
    const wave = ApiTool.getAPINodes('TAIMIAOTESTBATTLE', { stage_id })?.at(-1)
    const guardians = ApiTool.getAPINodes('GUARD', { taimiao_test_id: type }) ?? []
    this.alert_title_t.text = name
    this.bg_p.source = 'scene-temple_jpg'
    this.drops.set_data(this.drops_now)
    this.double_g.visible = this.factor > 1
    this.sdang10_b.present = !!state
    this.sdang10_b.label = Tools.format(Lang.fb025, SWEEPS.of_trial)
    if (wave) this.init_enemy(wave, Number(wave.boss_position), this.stage_api.monster_bubble)
    write_line(this.guard_t, guardians.map((guardian) => this.line_of(guardian)).join('\n'))
  }

  /** What a guardian adds to a win; one that she has not counts with one star. */
  private added_by(guardian: number, percent: number): AwardEntry[] {
    const temple = find_proxy('TempleProxy')
    if (this.adata.type !== OWN_ITEM_TRIAL)
      return this.drops_now.map((drop) => ({ ...drop, num: Math.round((drop.num * percent) / 100) }))
    const num = temple?.cal_guard_extra?.(temple.guard_infos[guardian]?.star ?? 1, this.stage_api.difficulty) ?? 0
    return [{ type: itemtype.ITEM, id: OWN_ITEM, num: num * this.factor }]
  }

  private line_of({ id, name }: Row<'GUARD'>): string {
    const temple = find_proxy('TempleProxy')
    const owned = temple?.guard_infos[id]
    if (!owned) return Tools.format(Lang.guard051, name)
    const [drop] = this.drops_now
    const num = Math.round(((temple.get_tm_add?.(id, owned.star) ?? 0) * (drop?.num ?? 0)) / 100)
    const { type } = this.adata
    if (type === 1) return Tools.format(Lang.guard049, name, this.trial_name, num)
    if (type === OWN_ITEM_TRIAL)
      return `${Tools.format(Lang.guard33, name, this.trial_name, num)}${this.added_by(id, 0)[0]?.num}${Lang.ge}`
    return Tools.format(Lang.guard050, name, this.trial_name, Tools.get_item_name(itemtype.ITEM, drop?.id ?? 0), num)
  }

  protected fresh_saodang(cishu = retrv('FubenProxy').stage_info(this.adata.stage).cishu): void {
    this.hint_t.text = Tools.format(Lang.fb_tries_left, cishu)
  }

  protected rewards() {
    const [second, third] = (find_proxy('TempleProxy')?.guard_tm_add?.(this.adata.type) ?? []).map(([id, percent]) => ({
      name: `${ApiTool.getAPINode('GUARD', { id })?.name}${Lang.guard23}:`,
      items: this.added_by(id, percent),
    }))
    return {
      name: Lang.fb212[2],
      items: this.drops_now.map((drop) => ({ ...drop, fb_sbei: this.factor > 1 })),
      ...(second && { name2: second.name, items2: second.items }),
      ...(third && { name3: third.name, items3: third.items }),
    }
  }

  /** Says why not. */
  private may_try(): boolean {
    const { cishu, time } = retrv('FubenProxy').stage_info(this.adata.stage)
    const refusal = cishu <= 0 ? Lang.templetest012 : time > clock.s_time && Lang.templetest005
    if (refusal) Tools.float(refusal)
    return !refusal
  }

  protected sweep(): void {
    if (this.may_try()) Tools.cs_data({ t: OZ_NETS.CS_CHECK_FB_SAODANG, stage: this.adata.stage })
  }

  protected challenge(): void {
    if (!this.may_try()) return
    this.engage_supporter()
    retrv('FubenProxy').start_pve_fight({ mode: battle_mode.temple_test })
    Tools.close_pop('FbLevelAlert')
  }
}
