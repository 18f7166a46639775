import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { auto_type } from '#core/names/timers'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'
import { EXAMINER } from '../guardians/adds'
import { type Marks, stars_in, TRIALS, tries_of, UNMARKED } from './trial_rules'

/** A trial of the temple. */
interface TrialRecord {
  /** Wins of today. */
  num: number
  /** Server time until which it rests; 0 when it does not. */
  time: number
  /** The rank and the level that open it. */
  xlv: number
  level: number
  /** Stars and marks of the open difficulties, as far as they were asked for. */
  stage: number[]
  cond: Marks[]
}

const marks_in = ({ cond = UNMARKED }: Replies['SC_TEMPLE_FB_INFO']['stage_info'][number]): Marks => cond

/** The trials of the temple. */
export class TrialRecords {
  fuben_data: Record<string, TrialRecord> = keyed()
  /** Trial > the highest stage that she has won. */
  max_fuben_data: Record<string, number> = keyed()

  init_trials({ challenge_num, taimiao_data }: Replies['SC_TEMPLE_MAIN']): void {
    for (const type of TRIALS) {
      const known = this.fuben_data[type]
      const easiest = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { type })
      const { num = 0, time = 0 } = challenge_num?.[type] ?? {}
      this.fuben_data[type] = {
        num,
        time: 0,
        xlv: easiest?.taimiao_level ?? 0,
        level: easiest?.nvhuang_level ?? 0,
        stage: known?.stage ?? [],
        cond: known?.cond ?? [],
      }
      this.max_fuben_data[type] = taimiao_data?.[type - 1]?.stage ?? 0
      if (num) this.#rest(type, time)
      this.check_fb_red(type)
    }
  }

  /** After a battle at that time the trial rests for a while. */
  #rest(type: number, since: number): void {
    const end = since + (ApiTool.getAPINode('TAIMIAOTEST', { id: type })?.cd ?? 0)
    const trial = this.fuben_data[type]
    if (!trial || end <= server_clock.s_time) return
    trial.time = end
    timers.add_auto_r([{ type: auto_type.tm_test, time: end, id: type }])
  }

  /** A trial has rested. */
  auto_cb({ id }: { id?: number | string }): void {
    const trial = this.fuben_data[Number(id)]
    if (trial) trial.time = 0
    this.check_fb_red(Number(id))
    state_changed()
  }

  /** Wins that are allowed today. */
  get_ktz(type: number): number {
    return tries_of(type, retrv('TempleProxy').guard_infos[EXAMINER]?.star)
  }

  /** The trial, with the wins that are allowed today and those that are left. */
  get_fuben_data(type: number) {
    const trial = this.fuben_data[type]
    if (!trial) return undefined
    const max = this.get_ktz(type)
    return { ...trial, max, cishu: Math.max(0, max - trial.num) }
  }

  /** So many wins are used up, but never more than there are. */
  add_fb_test(type: number, count = 1): void {
    const trial = this.fuben_data[type]
    if (!trial) return
    trial.num = Math.min(this.get_ktz(type), trial.num + count)
    this.#rest(type, server_clock.s_time)
    this.check_fb_red(type)
  }

  /** What she has reached in a difficulty; and the difficulties that this has opened. */
  record_trial(stage_id: number, marks: Marks, opened: Replies['SC_TEMPLE_FB_FIGHT']['new_stage']): void {
    const stage = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id: stage_id })
    const trial = stage && this.fuben_data[stage.type]
    if (!trial) return
    trial.cond[stage.difficulty - 1] = marks
    trial.cond.push(...(opened ?? []).map(marks_in))
    trial.stage = trial.cond.map(stars_in)
    this.max_fuben_data[stage.type] = Math.max(this.max_fuben_data[stage.type] ?? 0, stage_id)
  }

  /** Somebody has asked for the difficulties of a trial: they are shown. */
  set_fb_data({ type, stage_info }: Replies['SC_TEMPLE_FB_INFO']): void {
    const trial = this.fuben_data[type]
    if (!trial || !stage_info) return
    trial.cond = stage_info.map(marks_in)
    trial.stage = trial.cond.map(stars_in)
    fronts.pop_view('FbLevelAlert', type)
  }

  /** Her rank or level has changed, or the tries that she is allowed. */
  check_trials_red(): void {
    for (const type of TRIALS) this.check_fb_red(type)
  }

  /** The next win can be had. */
  check_fb_red(type: number): void {
    const trial = this.get_fuben_data(type)
    const { user_xlv, user_lv } = retrv('GameProxy')
    const ready = !!trial && trial.xlv <= user_xlv && trial.level <= user_lv && trial.cishu > 0 && !trial.time
    light(`risk_tm_fb${type}`, ready, { kept: true })
  }
}
