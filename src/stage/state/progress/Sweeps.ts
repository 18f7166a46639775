import { battle_mode } from '#core/battle/battle_mode'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { get_way, itemtype, type made_for } from '#core/names/items'
import type { Replies, RequestOf } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { yjsaodang_end_type as ended } from '#core/names/stage'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { NetLoader } from '#core/net/NetLoader'
import { prices } from '#core/prices'
import { recipe_of } from '#core/system/recipes'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { trial_percents } from '../guardians/adds'
import { check_isILL } from '../settling'
import { cleared, report_elite_runs, report_runs, SWEEPS } from '../stage_lines'
import { gear_sweep, stage_sweep, sweep_purchase, trial_sweep } from './outcomes'

/** What `SaoDangPop` shows. */
export interface SweepResult {
  /** A list for each run. */
  awards: Award[][]
  /** Of a trial: what its guardians add to each run. */
  awards2?: Award[][] | undefined
  /** Of a sweep of all trials: the trial of each run. */
  fb_num?: number[] | undefined
  mode?: battle_mode
  /** Of the story: the stage. */
  stage?: number
  acty_id?: number | undefined
  /** Of a sweep for a hero's equipment: the hero, the stamina spent, and why it ended. */
  equip_saodang?: boolean
  id?: number
  xhTili?: number
  end_type?: ended
}

const STAGE_POPUPS = ['FBTZhanAlert', 'TMTZhanAlert'] as const

const stamina = (): number => retrv('DataProxy').ud_tili ?? 0
const buy_stamina = (): void => fronts.notice(OZ_NOTICE.SHOW_BUY_TILI, itemtype.TILI)
const gems_fit = (): boolean => retrv('HeroProxy').check_gem_num()

function lacks_stamina(): void {
  const has = get_item_num(OZ_ITEM.kyu)
  const data = retrv('DataProxy')
  if (has) fronts.pop_view('PackUseItemView', { item_id: OZ_ITEM.kyu, has, style: 'use' })
  else if (data.get_tili_d()) data.fuben_sdang_tili_cl()
  else data.show_buy_tili()
}

function allow_closing(close: boolean): void {
  fronts.notice(OZ_NOTICE.FROBID_CLOSE, close ? 1 : undefined, 'GetWayView')
  for (const view of STAGE_POPUPS) fronts.fresh_view({ close }, view)
}

/** The views that ask for a sweep stay open until its request has ended, however it ends. */
function ask(param: RequestOf<typeof OZ_NETS.CS_FUBEN_SAODANG>): void {
  allow_closing(false)
  NetLoader.GET_OZ_LOADER({ type: 'net', param: { ...param }, cb: () => allow_closing(true) })
}

/** Stages that were won are won again without a battle. */
export class Sweeps {
  /** One run, or up to ten. */
  sdtype: number = SWEEPS.many
  /** The runs last asked for, their stage, and those bought and not used yet. */
  _sdang_type = 0
  _sdang_stage = 0
  _saodang_num = 0
  /** The item that she is gathering; `tar_need` is 0 when no count is wanted. */
  sd_tar_info: { tar_id: number; tar_need: number } | undefined = undefined
  /** The stages that drop it. `kaiqi` 0: not won yet. `cishu`: runs left today. */
  astate: Record<Id, { stage: number; kaiqi?: number; cishu?: number }> = {}
  /** Pieces whose material a sweep for equipment has completed. */
  equips_saodang_wc: Record<Id, ended> = {}
  /** What the thing is for that is crafted next, and the one that is exchanged; nothing if it is only for her bag. */
  hecheng_type: made_for | undefined = undefined
  wanneng_type: made_for | undefined = undefined

  /** Shows where an item is to be had. Sweeps from there stop once she has `need` of it. */
  set_sd_tar_info(id: Id, need = 0): void {
    const type = itemtype.ITEM
    const tar_id = Number(id)
    const { path = '', ext = '' } = ApiTool.getAPI2('EQUIPOBTAIN2')
      ? (ApiTool.getAPINode('EQUIPOBTAIN2', { type, id: tar_id }) ?? {})
      : {}
    const ways = String(path).split('|')
    const stages = String(ext)
      .split('|')
      .map(Number)
      .filter((_, place) => Number(ways[place]) === get_way.fb)
    this.sd_tar_info = { tar_id, tar_need: need }
    this.astate = Object.fromEntries(stages.map((stage) => [stage, { stage, ...(!cleared(stage) && { kaiqi: 0 }) }]))
    fronts.pop_view('GetWayView', { type, id })
  }

  /** How many of the target she still wants. */
  get missing(): number {
    const { tar_id = 0, tar_need = 0 } = this.sd_tar_info ?? {}
    return Math.max(0, tar_need - get_item_num(tar_id))
  }

  fuben_saodang(kind = this.sdtype, stage = retrv('FubenProxy').cur_stage): void {
    const cost = ApiTool.getStageNode({ id: stage })?.VitalityCost ?? 0
    if (!gems_fit()) return
    if (!cleared(stage)) fronts.float(Lang.fb004)
    else if (cost > stamina()) lacks_stamina()
    else {
      const many = kind !== 1
      const wanted = many && this.missing && { need_num: this.missing, need_id: this.sd_tar_info?.tar_id }
      const training = AppConfig.CURR_SCENE_ID === 'HeroTrainScreen'
      this.sdtype = many ? SWEEPS.many : 1
      this._sdang_stage = stage
      this._sdang_type = Math.min(this.sdtype, Math.floor(stamina() / (cost || 1)))
      const mid = training ? (retrv('HeroProxy').get_chero_info()?.id ?? 0) : 0
      ask({ t: OZ_NETS.CS_FUBEN_SAODANG, stage, type: this._sdang_type, mid, ...wanted })
    }
  }

  init_saodang_info = answer<'SC_FUBEN_SAODANG'>({
    [stage_sweep.no_stamina]: buy_stamina,
    [stage_sweep.low_vip]: () =>
      fronts.float(texts.format(Lang.fb006, this._sdang_type, retrv('FubenProxy').is_easy ? 1 : 4)),
    [stage_sweep.done]: (reply) => this.#swept(reply),
    [stage_sweep.used_up]: () => this.#offer_runs(),
    [stage_sweep.bad]: 'fb210',
    [stage_sweep.low_level]: 'fb021',
    [stage_sweep.full]: 'gem059',
    other: 'p0007',
  })

  #swept(reply: Replies['SC_FUBEN_SAODANG']): void {
    const { awards, type: runs = Number(asked().type) || 0, cishu } = reply
    const id = Number(asked().stage)
    const row = ApiTool.getStageNode({ id })
    const state = this.astate[id]
    if (!awards) return
    this._saodang_num = Math.max(0, this._saodang_num - runs)
    if (state) state.cishu = cishu
    for (const view of STAGE_POPUPS) fronts.fresh_view({ cishu }, view)
    fronts.notice(OZ_NOTICE.FRESH_FUBEN)
    fronts.pop_view('SaoDangPop', { awards, stage: id })
    if (row) report_runs(row, runs)
    check_isILL(reply.ill_id)
  }

  #offer_runs(): void {
    const num = Math.max(1, this._sdang_type - this._saodang_num)
    fronts.ask_first(texts.format(Lang.fb007, num, num * prices.stage_sweep), { t: OZ_NETS.CS_FUBEN_BUY_SAODANG, num })
  }

  init_buy_saodang = answer<'SC_FUBEN_BUY_SAODANG'>({
    [sweep_purchase.too_poor]: jumps.offer_gold,
    [sweep_purchase.used_up]: 'p0012',
    [sweep_purchase.done]: ({ num }) => {
      if (!num || !gems_fit()) return
      this._saodang_num = num
      ask({ t: OZ_NETS.CS_FUBEN_SAODANG, stage: this._sdang_stage, type: this._sdang_type })
    },
    other: 'p0007',
  })

  /** Gathers what the pieces of a hero's outfit still lack. */
  sweep_equips(id: Id, keep = 0): void {
    if (!keep) this.equips_saodang_wc = {}
    fronts.cs_data({ t: OZ_NETS.CS_ZB_YJSD, id, keep })
  }

  init_equip_saodang_info = answer<'SC_ZB_YJSD'>({
    [gear_sweep.no_hero]: 'h0000',
    [gear_sweep.no_stamina]: buy_stamina,
    [gear_sweep.no_stage]: 'zbyjjj16',
    [gear_sweep.no_stamina_3]: 'zbyjjj14',
    [gear_sweep.bad]: 'err01',
    [gear_sweep.no_stamina_5]: 'zbyjjj14',
    [gear_sweep.complete]: 'zbyjjj17',
    [gear_sweep.no_stamina_7]: lacks_stamina,
    [gear_sweep.done]: (reply) => {
      const { id, cishu, xhTili, awards } = reply
      if (cishu === 0) return lacks_stamina()
      if (!awards) return
      fronts.pop_view('SaoDangPop', { awards, id, xhTili, equip_saodang: true, end_type: this.#end_of(reply) })
      report_elite_runs(cishu)
      check_isILL(reply.ill_id)
    },
  })

  #end_of({ resultArr, cishu, xhTili }: Replies['SC_ZB_YJSD']): ended {
    const tired = cishu < SWEEPS.for_equipment && xhTili / cishu > stamina()
    let end = ended.complete as ended
    for (const [key, state] of Object.entries(resultArr)) {
      const piece = key.slice(key.indexOf('_') + 1)
      const [material] = recipe_of(piece)?.parts ?? []
      if (state !== ended.normal) end = end === ended.tili_empty || end === ended.no_complete ? end : state
      else if (get_item_num(material?.item_id ?? piece) < (material?.num ?? 1))
        end = tired ? ended.tili_empty : ended.no_complete
      else if (material) this.equips_saodang_wc[piece] = ended.complete
    }
    return end
  }

  fb_saodang = answer<'SC_CHECK_FB_SAODANG'>({
    [trial_sweep.bad]: 'err01',
    [trial_sweep.done]: (reply) => reply.awards && this.#trials_swept(reply),
    [trial_sweep.used_up]: 'templetest012',
    [trial_sweep.uncleared]: 'templetest014',
  })

  #trials_swept({ stage, awards: by_stage }: Replies['SC_CHECK_FB_SAODANG']): void {
    const runs = Object.entries(by_stage).flatMap(([id, of_stage]) => {
      const type = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id: Number(id) })?.type ?? 0
      const acty_id = OZ_COMMON.TEST_ACTY[type]
      const percent_of = trial_percents(type, retrv('TempleProxy').guard_infos)
      retrv('TempleProxy').add_fb_test(type, stage ? of_stage.length : Infinity)
      return of_stage.map(([won = [], added = []]) => ({
        type,
        won: won.map((award) => ({ ...award, acty_id })),
        added: added.map((award, n) => ({ ...award, acty_id, extend: percent_of(n) })),
      }))
    })
    if (stage) fronts.fresh_view({ cishu: retrv('FubenProxy').stage_info(stage).cishu }, 'TMTZhanAlert')
    fronts.pop_view('SaoDangPop', {
      mode: battle_mode.temple_test,
      awards: runs.map(({ won }) => won),
      awards2: runs.some(({ added }) => added.length) ? runs.map(({ added }) => added) : undefined,
      fb_num: stage ? undefined : runs.map(({ type }) => type),
    })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.taimiao_sl, add: runs.length })
  }
}
