/*
 * Holds the day's tasks by id, the points they have earned and the boxes already claimed, and
 * turns server answers into changes of these three. The opening answer replaces them all; later
 * claims mark tasks, add points, show the rewards and then notify the other counters. What the
 * player sees is worked out afresh from this state at each call, so the dot has to be checked
 * again after every change.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Told } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { Daily_UnlockType, task_newtype, weekly_type } from '#core/names/player'
import { xztask_type } from '#core/names/social'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { open } from '#core/tools/open'
import { players } from '#core/tools/players'
import { state_changed } from '#core/views/changed'
import { clock } from '#engine/clock'
import { is_meal, meal_at, TaskState as State, task_award } from '../day_tasks'
import { task_claim } from './outcomes'

export interface DayTask {
  id: number
  lq: State
  cond: number
  month: number
}

/** A task that the player sees: its row, how far it is (`jd`), and whether it is claimed late (`bl`). */
export type ShownTask = Row<'DAILYACTIVITY'> & { jd: State; cond: number; month: number; bl: boolean }

interface Reward {
  type: number
  id: number
  num: number
}

const HARD = 10_000
/** Tasks that only some players have. */
const CONDITIONS: { readonly [task: number]: () => boolean } = {
  // Always false, so this task is never listed, whatever the server sends for it.
  34: () => false,
  36: () => Boolean(find_proxy('UnionProxy')?.check_puppet_time?.()),
  37: () => Boolean(find_proxy('UnionProxy')?.check_puppet_time?.()),
  38: () => Object.keys(find_proxy('TempleProxy')?.guard_infos ?? {}).length > 0,
  // Without the proxy the round number is undefined, Number makes it NaN, and the comparison is
  // false: the task stays hidden.
  48: () => open.check_fun_open(MODULE_NAME.xbs, false) && Number(find_proxy('XBSProxy')?.Xbs_Info.round_num) >= 25,
}

/**
 * The hour, 0 to 23, in the time zone of the device.
 */
const hour_of_day = (): number => new Date(clock.epoch()).getHours()

/** The tasks of the day and the boxes that their points open. */
export class Tasks {
  day_task_info: Record<string, DayTask> = keyed()
  /** Points of today, and the boxes already claimed. */
  hydu = 0
  hydu_lq: string[] = []

  init_daytask({ data, hydu, hydu_lq }: Told<'SC_DAYTASK_INFO'>): void {
    // An answer without task data leaves tasks, points and boxes as they were.
    if (typeof data !== 'object' || !data) return
    const tasks = Object.values(data).filter((task) => task?.id)
    this.day_task_info = lists.arr2obj(
      tasks.map((task) => ({ ...task, lq: task.lq || 0 })),
      'id',
    )
    this.hydu = Number(hydu) || 0
    // Ids are kept as text, because every later test compares with String(id); a number in this
    // list would never match.
    this.hydu_lq = Object.values(hydu_lq ?? {}).map(String)
    this.check_task_lq()
  }

  /** The tasks that the player sees now. */
  get_dailytask_info(): ShownTask[] {
    return Object.values(this.day_task_info).flatMap(({ id, lq, cond, month }) => {
      const row = ApiTool.getAPINode('DAILYACTIVITY', { id })
      // A task without a condition yields undefined and counts as allowed; a false from a
      // condition is kept, since ?? replaces only null and undefined.
      if (!row?.released || !(CONDITIONS[id]?.() ?? true)) return []
      if (!this.check_daily_unlock(row.unlock_type, row.unlock_level)) return []
      // Until a meal is claimed, its state follows the hour and not the stored one. When meal_at
      // gives nothing for this hour, the meal is left out of the list.
      const waits = is_meal(row) && lq !== State.claimed
      const timed = waits ? meal_at(row, hour_of_day()) : { jd: lq, bl: false }
      return timed ? [{ ...row, cond, month, ...timed }] : []
    })
  }

  is_task_open(id: number): boolean {
    return this.day_task_info[id]?.lq === State.open
  }

  /**
   * What `level` means depends on the kind: a player level, the id of another task, a stage id or
   * a guide id. With kind Task and level 12, the task opens once task 12 is claimed. A kind not
   * named here stays locked.
   */
  check_daily_unlock(kind: Daily_UnlockType, level: number): boolean {
    const player = retrv('GameProxy')
    if (kind === Daily_UnlockType.NvHuang_Level) return player.user_lv >= level
    if (kind === Daily_UnlockType.Task) return this.day_task_info[level]?.lq === State.claimed
    // Stage ids above 10000 belong to the hard side: 10005 is compared with the last hard stage
    // won, 120 with the last one of the story.
    if (kind === Daily_UnlockType.Lj) return (level > HARD ? player.tg_jying_stage : player.tg_stage_id) >= level
    if (kind === Daily_UnlockType.Guide) return find_proxy('GuideProxy')?.guide_id === level
    return kind === Daily_UnlockType.Default
  }

  /** Lights the dot when a task or a box can be claimed. */
  check_task_lq(): void {
    // A task that could only be claimed late does not light the dot.
    const ready = this.get_dailytask_info().some(({ jd, bl }) => jd === State.ready && !bl)
    light('task_day', ready || this.is_hydu_lq())
  }

  /** Is a box reached and not yet claimed? */
  is_hydu_lq(): boolean {
    return this.#reached_boxes().length > 0
  }

  daytask_lq_cb = answer<'SC_DAYTASK_LQ'>({
    [task_claim.early]: 't0006',
    [task_claim.twice]: ['p0014', (_, { request: { id = 0 } }) => this.#claimed_before([Number(id)])],
    // Without an id in the request nothing is marked or shown.
    [task_claim.done]: (_, { request: { id } }) => id && this.lq_daytask(Number(id)),
    other: 'p0007',
  })

  hydu_lq_cb = answer<'SC_HYDU_LQ'>({
    [task_claim.early]: 'task_few_points',
    [task_claim.twice]: ['p0014', (_, { request }) => this.#box_claimed(Number(request.id))],
    [task_claim.done]: (_, { request }) => this.#box_claimed(Number(request.id)),
    other: 'p0007',
  })

  /** One task was claimed. */
  lq_daytask(id: number): void {
    const points = this.#claim([id])
    this.#show([id])
    this.#report(1, points)
  }

  daytask_yjlq_cb = answer<'SC_DAYTASK_YJLQ'>({
    [task_claim.early]: 't0006',
    [task_claim.twice]: [
      'p0014',
      ({ returnArr }) => this.#claimed_before((returnArr ?? []).map(({ act_id }) => act_id)),
    ],
    [task_claim.done]: ({ returnArr }) => returnArr && this.yjlq_daytask(returnArr),
    other: 'p0007',
  })

  /** Everything was claimed that could be: tasks, then the boxes that their points have reached. */
  yjlq_daytask(claims: readonly { act_id: number; state: number }[]): void {
    // The answer carries a state for each task, and only those that succeeded are counted and
    // shown.
    const ids = claims.filter(({ state }) => state === task_claim.done).map(({ act_id }) => act_id)
    const points = this.#claim(ids)
    // Must follow #claim, which raises the points. With 40 points and two tasks of 10, a box at 60
    // is reached only now.
    const boxes = this.#reached_boxes()
    // Noted before #report checks the dot, or these boxes would still count as waiting.
    this.hydu_lq.push(...boxes.map(({ id }) => String(id)))
    this.#show(
      ids,
      boxes.flatMap(({ award }) => awards.get_award(award)),
    )
    this.#report(ids.length, points)
  }

  /** The rewards of award texts and of ready entries, equal things counted together. */
  get_awards(texts: readonly string[], ready: readonly Reward[] = []): Reward[] {
    return awards.costhb([...texts.flatMap((text) => awards.get_award(text)), ...ready])
  }

  #reached_boxes(): readonly Row<'DAILYPOINT'>[] {
    return ApiTool.getAPI('DAILYPOINT').filter(
      ({ id, jindu }) => jindu <= this.hydu && !this.hydu_lq.includes(String(id)),
    )
  }

  #mark(id: number | string): void {
    const task = this.day_task_info[id]
    if (task) task.lq = State.claimed
  }

  /**
   * The server had already given these, so they are marked without points, rewards or notices.
   */
  #claimed_before(ids: readonly number[]): void {
    for (const id of ids) this.#mark(id)
    this.check_task_lq()
    state_changed()
  }

  #box_claimed(id?: number): void {
    // Zero and NaN, which a missing id becomes, are ignored, and a box is never noted twice.
    if (!id || this.hydu_lq.includes(String(id))) return
    this.hydu_lq.push(String(id))
    this.check_task_lq()
  }

  #claim(ids: readonly number[]): number {
    // Filtered before marking, so that a task already claimed adds no points again. With 3 claimed
    // before and 5 worth 10, [3, 5] takes 40 points to 50 and returns 10.
    const fresh = ids.filter((id) => this.day_task_info[id]?.lq !== State.claimed)
    const points = fresh.reduce((sum, id) => sum + (ApiTool.getAPINode('DAILYACTIVITY', { id })?.leiji ?? 0), 0)
    for (const id of fresh) this.#mark(id)
    this.hydu += points
    return points
  }

  #show(ids: readonly number[], boxes: readonly Reward[] = []): void {
    // Rewards follow the order of the table, and an id without a row there adds nothing.
    const tasks = ApiTool.getAPI('DAILYACTIVITY').filter(({ id }) => ids.includes(id))
    const texts = tasks.map((task) => task_award(task, players.MAXLEVEL))
    fronts.pop_view('PRewardAlert', this.get_awards(texts, boxes))
  }

  /** Tells those who count tasks and points. */
  #report(count: number, points: number): void {
    this.check_task_lq()
    fronts.fresh_view(1, 'Acty169Screen')
    // The weekly task hears of the day twice: here the number of tasks, further down the points.
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.daytask, add: count })
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.task })
    fronts.notice(OZ_NOTICE.XZTASK_JINDU, { type: xztask_type.task_hydu, num: points })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.hydu, add: points })
    state_changed()
    find_proxy('ActyZXSYProxy')?.add_task_data(6, points)
  }
}
