import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies, Request, Told } from '#core/names/messages'
import type { FundLog } from '#core/names/messages/activity'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { rank_type } from '#core/names/player'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { is_ready, type Step, step_standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { clock } from '#engine/clock'
import { line_of } from '#festival/state/blood/lines'
import { stage_label } from '#stage/state/stage_lines'
import { has_begun } from '../entry'
import { is_loaded } from '../loaded'
import {
  BLOOD_KIND,
  type FundRow,
  type FundTable,
  family_of,
  get_fund_apis,
  kinds_of,
  loaded_families,
  RECOMMENDED,
  STORY,
  tiers_of,
} from './families'

interface Kind {
  count(): number | undefined
  /** What opens a tier, where that is not the progress. */
  gate?(): number
  module?: string
}

/** By type of progress. The server counts all others. */
const KINDS: Readonly<Record<number, Kind>> = {
  1: { count: () => retrv('GameProxy').user_lv },
  3: { count: () => find_proxy('PickStarProxy')?.max_tower, module: MODULE_NAME.tower },
  15: { count: () => find_proxy('XinWuProxy')?.xinwu_arr.length },
  24: { count: () => find_proxy('XBSProxy')?.Xbs_Info.round_num },
  25: {
    count: () => find_proxy('WSFProxy')?.get_boss_num(),
    gate: () => retrv('GameProxy').tg_jying_stage,
    module: MODULE_NAME.wsfang,
  },
  32: { count: () => (find_proxy('HYProxy')?.max_stage ?? 1) - 1, module: MODULE_NAME.huangyu },
}

/** What only the server counts, by type of progress: a ranking tells her own number. */
const RANKED = [
  [5, rank_type.children],
  [6, rank_type.spirits],
] as const

/** The first tier of this type opens by the progress of another. */
const OPENED_BY = { type: 21, order: 1, by: 20 }

/** Several changes at home are one pass, so long after the last. */
const CALM = 500

const made = <T>() => ({ ACTFUND: keyed<T>(), SSFUND: keyed<T>(), BLOODFUND: keyed<T>() })
const tier_key = ({ type, order }: { type: number; order: number }): string => `${type}_${order}`
/** Blood lines have only one kind of steps, so their acts tell them apart. */
const tier_of = ({ act_id, type, order }: FundRow): string =>
  tier_key({ type: type === BLOOD_KIND ? act_id : type, order })

/** The recommended fund pays out from its start on. */
function pays({ act_id }: FundRow): boolean {
  if (act_id !== RECOMMENDED) return true
  const run = retrv('Acty2Proxy').get_acty(RECOMMENDED)
  return !!run && has_begun(run)
}

/** Funds: steps that give something, and more to those who have bought their tier. */
export class Funds {
  /** By table and step: what she has claimed. */
  jijin_lq = made<{ normal: boolean; advance: boolean }>()
  /** By table and tier. */
  jijin_pay = made<true>()
  readonly _jijin_jindu = keyed<number>()

  #timer = 0
  /** When the recommended fund's run began. */
  #start = 0

  get_jijin_jindu({ act_id, type }: FundRow): number {
    if (type === BLOOD_KIND) return line_of(act_id).acty_of(act_id).point
    if (act_id === STORY) return find_proxy('StoryProxy')?.fuben_info?.[type]?.purify_num ?? 0
    return (KINDS[type] ? KINDS[type].count() : this._jijin_jindu[type]) ?? 0
  }

  /** Progress as it is told: of some types it is a stage. */
  fund_value(row: FundRow, value: number): string | number {
    return 'lingjing' in row && row.lingjing ? stage_label(value) : value
  }

  set_jijin_jindu(type: number, num: number, add = true): void {
    this._jijin_jindu[type] = num + (add ? (this._jijin_jindu[type] ?? 0) : 0)
    this.check_jijin_ts()
  }

  /** May the tier of that row be bought? With `tell` she hears why not. */
  check_jijin_tier(row: FundRow, tell = false): boolean {
    const type = row.type === OPENED_BY.type && row.order === OPENED_BY.order ? OPENED_BY.by : row.type
    const progress = (): number => this.get_jijin_jindu({ ...row, type } as FundRow)
    const { module, gate = progress } = (row.act_id !== STORY && KINDS[type]) || {}
    if (module && !open.check_fun_open(module, tell)) return false
    const reached = gate() >= row.order_unlock
    const template = row.act_id === STORY ? Lang.acty7584 : Lang.acty102_16[row.type]
    if (!reached && tell) fronts.float(texts.format(template, this.fund_value(row, row.order_unlock)))
    return reached
  }

  check_jijin_pay(row: FundRow): boolean {
    return !!this.jijin_pay[family_of(row.act_id).table][tier_of(row)]
  }

  step_of(row: FundRow): Step & Required<Pick<Step, 'paid'>> {
    const { normal, advance } = this.jijin_lq[family_of(row.act_id).table][row.id] ?? {}
    return {
      reached: pays(row) && this.get_jijin_jindu(row) >= row.unlock,
      free: { done: normal },
      paid: { done: advance, bought: this.check_jijin_pay(row) },
    }
  }

  /** Has she had all that she may have of that kind? */
  check_jijin_over(type: number): boolean {
    const rows = is_loaded('ACTFUND') ? get_fund_apis(0, { type }) : []
    return rows.length > 0 && rows.every((row) => this.step_of(row).paid?.done)
  }

  jijin_lq_info({ getLog, payLog, kaifu }: Partial<FundLog>, table: FundTable = 'ACTFUND'): void {
    if (!getLog) return
    for (const { type, num } of kaifu ?? []) this._jijin_jindu[type] = num
    for (const { id = 0, fund_id = id, normal, advance } of getLog) {
      const before = this.jijin_lq[table][fund_id]
      this.jijin_lq[table][fund_id] = {
        normal: !!normal || !!before?.normal,
        advance: !!advance || !!before?.advance,
      }
    }
    for (const { act_id = 0, type = act_id, order } of payLog ?? [])
      this.jijin_pay[table][tier_key({ type, order })] = true
    this.check_jijin_ts()
    state_changed()
  }

  /** What the recommended fund counts and the server has not told with it. */
  count_by_rankings(told: FundLog['kaifu'] = []): void {
    if (!retrv('Acty2Proxy').get_acty(RECOMMENDED)) return
    for (const [type, key_id] of RANKED) {
      if (told.some((each) => each.type === type)) continue
      const ranking = { request: { t: OZ_NETS.CS_RANK_INFO, key_id } }
      retrv('ChatProxy').inquire<Told<'SC_RANK_INFO'>>(ranking, (answer) => {
        if (answer?.mynum !== undefined) this.set_jijin_jindu(type, answer.mynum, false)
      })
    }
  }

  /** The fund of a blood line comes with its activity. */
  blood_fund_info({ achievementGetLog: getLog, achievementPayLog = [] }: Replies['SC_139_MAIN']): void {
    const payLog = achievementPayLog.flatMap((pack) => {
      const row = ApiTool.getAPINode('BLOODFUND', pack)
      return row ? { type: row.act_id, order: row.order } : []
    })
    if (getLog) this.jijin_lq_info({ getLog, payLog }, 'BLOODFUND')
  }

  story_fund_info({ achievementGetLog, achievementPayLog = [] }: Told<'SC_JQ_FUBEN'>): void {
    const payLog = achievementPayLog.flatMap(
      ({ limit_libao_name }) => ApiTool.getAPINode('SSFUND', { limit_libao_name }) ?? [],
    )
    this.jijin_lq_info({ getLog: achievementGetLog, payLog }, 'SSFUND')
  }

  /** With its next run the recommended fund begins anew. What is still hers is asked for with each schedule. */
  renew_fund(): void {
    const { startTime = this.#start } = retrv('Acty2Proxy').get_acty(RECOMMENDED) ?? {}
    if (startTime !== this.#start) {
      this.jijin_lq = { ...this.jijin_lq, ACTFUND: keyed() }
      this.jijin_pay = { ...this.jijin_pay, ACTFUND: keyed() }
    }
    this.#start = startTime
  }

  /** Red dots of all funds, after any progress. */
  check_jijin_ts(): void {
    clock.cancel(this.#timer)
    if (AppConfig.CURR_SCENE_ID === 'MainScreen') this.#timer = clock.after(CALM, () => this.#light())
    else this.#light()
  }

  #light(): void {
    for (const { act_id, dot } of loaded_families()) {
      for (const type of kinds_of(act_id))
        for (const order of tiers_of(act_id, type)) {
          const ready = get_fund_apis(act_id, { type, order }).some((row) => is_ready(step_standing(this.step_of(row))))
          light(`${dot(type)}_${order}`, ready)
        }
    }
  }

  /** Claims a step, or all steps of its tier. */
  claim_fund({ act_id, type, order, id }: FundRow, all = false): Request {
    return { t: family_of(act_id).t, act_id, type, order, ...(!all && { fund_id: id }) }
  }
}
