import { type ActyTimeItem, is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { event_dots } from '#core/names/dots'
import type { Question, Replies, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { count_bought } from '#core/tools/bought'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import {
  BOOK,
  DISCOUNT,
  LEVEL_EXP,
  level_of,
  PAID,
  PASS,
  type PassStep,
  pass_awards,
  pass_steps,
  TOP_LEVEL,
} from './pass'
import { type PassTask, task_list, task_standing, week_limit } from './tasks'

/** What may wait for her, in the order in which the login tells it. */
const DOTS = ['zljl', 'zlb', 'task', 'tz'] as const
type PassDot = (typeof DOTS)[number]
/** Not that of a run whose number only begins like it. */
const LOGIN_KEY = new RegExp(`^${event_dots(PASS)}(_|$)`)

/** The pass of a season. */
export class Acty85Proxy {
  /** Her experience, claimed awards and the tier that she has bought. */
  readonly shzl_info = { exp: 0, lq: [] as number[], jjType: 0 }
  readonly shzl_task_info = {
    tasks: [] as PassTask[],
    week_info: { week_num: 1, week_exp: 0, refresh_num: 0, policy_time: 0 },
  }
  /** By row of its shop: exchanges. */
  readonly shop_info = keyed<number>()
  /** Until she has been there the login's word is all that is known. */
  #told: Readonly<Record<PassDot, boolean>> | undefined
  #known = false

  /** Its schedule id. */
  get run(): string {
    return retrv('Acty2Proxy').check_acty_by_type(PASS)
  }

  /** Its tasks and awards go on for as long as it is listed. */
  get season(): ActyTimeItem | undefined {
    const run = retrv('Acty2Proxy').get_acty(PASS)
    return run && { ...run, endTime: run.show_endTime }
  }

  get is_open(): boolean {
    return !!this.season && is_running(this.season)
  }

  get lvl(): number {
    return level_of(this.shzl_info.exp)
  }

  get is_jinjie(): boolean {
    return this.shzl_info.jjType > 0
  }

  get steps(): PassStep[] {
    const { exp, lq: claimed, jjType: tier } = this.shzl_info
    const steps = pass_steps(this.run, { exp, tier, claimed })
    return this.is_open ? steps : steps.map((step) => ({ ...step, reached: false }))
  }

  get is_max_week(): boolean {
    const { week_exp, week_num } = this.shzl_task_info.week_info
    return week_exp >= week_limit(week_num)
  }

  tasks_of(list: task_list): PassTask[] {
    return this.shzl_task_info.tasks.filter(({ type }) => type === list)
  }

  /** Does something of that kind wait for her? At the last level tasks bring nothing more. */
  get_shzl_rp(dot: PassDot): boolean {
    if (!this.is_open) return false
    if (!this.#known) return !!this.#told?.[dot]
    const ready = (list: task_list): boolean =>
      any_ready(this.tasks_of(list).map((task) => task_standing(task, this.is_max_week)))
    if (dot === 'zljl') return any_ready(pass_awards(this.steps))
    if (this.lvl >= TOP_LEVEL) return false
    if (dot === 'zlb') return !this.shzl_task_info.week_info.policy_time
    return ready(dot === 'task' ? task_list.week : task_list.challenges)
  }

  get waits(): boolean {
    return DOTS.some((dot) => this.get_shzl_rp(dot))
  }

  /** The login tells of its dots as in "acty_xianshi_85_1/0/1/0". */
  init_shzl_rp(keys: readonly string[]): void {
    const key = keys.find((each) => LOGIN_KEY.test(each))
    if (!key) return
    // The key itself is no dot: it would never go out.
    light(key, false)
    const marks = key
      .slice(key.lastIndexOf('_') + 1)
      .split('/')
      .map(Number)
    // Who can't tell what waits is told that something does.
    const [zljl, zlb, task, tz] = marks.some(Number.isNaN) ? [1] : marks
    this.#told = { zljl: !!zljl, zlb: !!zlb, task: !!task, tz: !!tz }
    this.#check_dot()
  }

  /** To its scene, with all that the server knows of it. */
  enter(): void {
    fronts.scene_change('Acty85Screen', { net: this.#standing_asks })
  }

  /** A season has begun while she plays: no login has told what waits in it. */
  ask_standing(): void {
    for (const ask of this.#standing_asks) fronts.cs_data({ ...ask, difinfo: true })
  }

  get #standing_asks() {
    const { run: act_id } = this
    return [OZ_NETS.CS_SHZL_INIT, OZ_NETS.CS_SHZL_TASK_INFO].map((t) => ({ t, act_id }) as const)
  }

  /** She has done something, or a week has begun. */
  ask_tasks(): void {
    if (this.#known) fronts.cs_data({ t: OZ_NETS.CS_SHZL_TASK_INFO, act_id: this.run, difinfo: true })
  }

  /** She has prayed. */
  check_is_qfTask(): void {
    this.ask_tasks()
  }

  init_shzl_info({ exp, lq, jjType }: Replies['SC_SHZL_INIT']): void {
    if (exp === undefined) return
    this.shzl_info.exp = exp
    this.shzl_info.lq = lq ?? []
    this.shzl_info.jjType = jjType || 0
  }

  /** What she has exchanged in its shop. */
  onDhInfo({ dh }: Told<'SC_ACTY85_DH'>): void {
    if (!dh) return
    for (const { ex_id, num } of dh) this.shop_info[ex_id] = num
  }

  init_shzl_task({ data_task, week_data, week_num }: Replies['SC_SHZL_TASK_INFO']): void {
    if (!data_task || !week_data) return
    this.shzl_task_info.tasks = data_task
    this.shzl_task_info.week_info = { week_num, ...week_data }
    this.#known = true
    this.#check_dot()
  }

  /** Experience has come, by tasks, by money or with a tier. */
  exp_change({ exp }: Replies['SC_SHZL_EXP']): void {
    if (exp === undefined) return
    this.shzl_info.exp = exp
    this.#check_dot()
  }

  /** Awards of levels are hers. */
  lq_cb(ids: readonly number[]): void {
    this.shzl_info.lq.push(...ids)
    this.#check_dot()
  }

  jinjie_cb({ jinjie, item_num_res }: Replies['SC_SHZL_JINJIE']): void {
    if (jinjie === undefined) return
    this.shzl_info.jjType = jinjie
    if (item_num_res !== undefined) awards.set_item_num(DISCOUNT, item_num_res)
    fronts.float(texts.format(Lang.acty85_jinjie_cb_tips[4], Lang.acty85_jinjie_tips[1][this.shzl_info.jjType]))
    this.#check_dot()
  }

  /** Levels have been bought. */
  glv(): void {
    fronts.close_pop('Acty85BLAlert')
    fronts.float(texts.format(Lang.acty85yl009, this.lvl))
  }

  /** A task of the week has been claimed, or finished with a book: the week comes nearer to its limit. */
  shzl_task_render_cb({ id, finish_c, type, exp = 0 }: Replies['SC_SHZL_TASK_LQ']): void {
    const task = this.shzl_task_info.tasks.find((each) => each.id === id)
    if (!task || !finish_c) return
    task.finish_num = finish_c.finish_num
    task.finish_cond = finish_c.finish_cond
    this.shzl_task_info.week_info.week_exp += exp
    const by_book = type === 2
    if (by_book) retrv('PackProxy').change_item([{ item_id: BOOK, num: 1 }])
    fronts.float(by_book ? Lang.acty85_quick_succ : Lang.acty85_week_award_tips[1])
    this.#check_dot()
  }

  /** A challenge has been claimed, which can be done once. */
  shzl_tz_cb(id: number): void {
    const challenge = this.shzl_task_info.tasks.find((each) => each.id === id)
    if (!challenge) return
    challenge.finish_num = 1
    fronts.float(Lang.acty85_week_award_tips[1])
    this.#check_dot()
  }

  shzl_task_replace({ id, need_id }: Replies['SC_SHZL_TASK_REFRESH']): void {
    if (!need_id) return
    const task = this.shzl_task_info.tasks.find((each) => each.id === id)
    if (task) Object.assign(task, { task_id: need_id, finish_num: 0, finish_cond: 0 })
    this.shzl_task_info.week_info.refresh_num++
    this.#check_dot()
  }

  shzl_task_lb_cb(): void {
    this.shzl_task_info.week_info.policy_time = 1
    this.#check_dot()
  }

  /** She has exchanged something of its shop. */
  onDhLq({ num }: Replies['SC_ACTY85_DHLQ'], request: Question<'SC_ACTY85_DHLQ'>): void {
    const row = ApiTool.getAPINode('POLICYEXCHANGE', { id: Number(request.ex_id) })
    if (!row) return
    const count = num || Number(request.num) || 1
    count_bought(this.shop_info, row.id, count)
    const { id, num: price } = awards.get_cost(row.exchange)
    retrv('PackProxy').change_item([{ item_id: id, num: price * count }])
  }

  /** The request that claims a level, both sides of it where both wait. */
  claim_of({ lv, free, paid }: PassStep) {
    const act_id = this.run
    const both = !free.done && paid.bought && !paid.done
    return { t: OZ_NETS.CS_SHZL_LQ, act_id, lq_id: free.done ? lv + PAID : lv, both: Number(both) }
  }

  /** Levels up to the last. */
  get levels_left(): number {
    return Math.max(0, Math.ceil(((TOP_LEVEL - 1) * LEVEL_EXP - this.shzl_info.exp) / LEVEL_EXP))
  }

  #check_dot(): void {
    retrv('Acty2Proxy').check_acty_by_id({ id: this.run })
  }
}
