import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { Daily_UnlockType, task_newtype, weekly_type } from '#core/names/player'
import { xztask_type } from '#core/names/social'
import { answer } from '#core/system/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { open } from '#core/tools/open'
import { players } from '#core/tools/players'
import { get_item_info } from '#core/tools/things'
import { clock } from '#engine/clock'

/** 0 not finished, 2 finished, 1 claimed. */
enum State {
  open = 0,
  claimed = 1,
  ready = 2,
}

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

/** What a reward's cell looks like. */
const CELL = { chicun: 90, no_num: true, di_size: 24, top: 102, di_cor: 0xdfd8f0 }

const NOON = 1
const NIGHT = 2
const NIGHT_SHOWN = 14
const LATE_HOURS = 4
const HARD = 10_000
/** Tasks that only some players have. */
const CONDITIONS: { readonly [task: number]: () => boolean } = {
  34: () => false,
  36: () => Boolean(find_proxy('UnionProxy')?.check_puppet_time?.()),
  37: () => Boolean(find_proxy('UnionProxy')?.check_puppet_time?.()),
  38: () => Object.keys(find_proxy('TempleProxy')?.guard_infos ?? {}).length > 0,
  48: () => open.check_fun_open(MODULE_NAME.xbs, false) && Number(find_proxy('XBSProxy')?.Xbs_Info?.round_num) >= 25,
}

const hour_of_day = (): number => new Date(clock.epoch()).getHours()

/** How far a task with an hour is, and nothing when it is not shown at this one. */
function at_hour({ id, start_time, end_time }: Row<'DAILYACTIVITY'>): { jd: State; bl: boolean } | undefined {
  const [hour, start, end] = [hour_of_day(), Math.floor(start_time / 3600), Math.floor(end_time / 3600)]
  if (id === NOON && hour >= end + LATE_HOURS) return undefined
  if (id === NIGHT && hour < NIGHT_SHOWN) return undefined
  return { jd: hour < start ? State.open : State.ready, bl: hour >= end }
}

/** The tasks of the day and the boxes that their points open. */
export class Tasks {
  day_task_info: Record<string, DayTask> = keyed()
  /** Points of today, and the boxes already claimed. */
  hydu = 0
  hydu_lq: string[] = []

  init_daytask({ data, hydu, hydu_lq }: { data?: unknown; hydu?: unknown; hydu_lq?: unknown }): void {
    if (typeof data !== 'object' || !data) return
    const tasks = (Object.values(data) as DayTask[]).filter((task) => task?.id)
    this.day_task_info = lists.arr2obj(
      tasks.map((task) => ({ ...task, lq: Number(task.lq) || 0 })),
      'id',
    )
    this.hydu = Number(hydu) || 0
    this.hydu_lq = Object.values(hydu_lq ?? {}).map(String)
    this.check_task_lq()
    fronts.fresh_view(undefined, 'TaskView')
  }

  /** The tasks that the player sees now. */
  get_dailytask_info(): ShownTask[] {
    return Object.values(this.day_task_info).flatMap(({ id, lq, cond, month }) => {
      const row = ApiTool.getAPINode('DAILYACTIVITY', { id })
      if (!row?.released || !(CONDITIONS[id]?.() ?? true)) return []
      if (!this.check_daily_unlock(row.unlock_type, row.unlock_level)) return []
      const timed = id === NOON || id === NIGHT ? at_hour(row) : { jd: lq, bl: false }
      return timed ? [{ ...row, cond, month, ...timed, ...(lq === State.claimed && { jd: lq }) }] : []
    })
  }

  check_daily_unlock(kind: Daily_UnlockType, level: number): boolean {
    const player = retrv('GameProxy')
    if (kind === Daily_UnlockType.NvHuang_Level) return player.user_lv >= level
    if (kind === Daily_UnlockType.Task) return this.day_task_info[level]?.lq === State.claimed
    if (kind === Daily_UnlockType.Lj) return (level > HARD ? player.tg_jying_stage : player.tg_stage_id) >= level
    if (kind === Daily_UnlockType.Guide) return find_proxy('GuideProxy')?.guide_id === level
    return kind === Daily_UnlockType.Default
  }

  /** Lights the dot when a task or a box can be claimed. */
  check_task_lq(): void {
    const ready = this.get_dailytask_info().some(({ jd, bl }) => jd === State.ready && !bl)
    fronts.check_tishi({ key: 'task_day', ret: Number(ready || this.#reached_boxes().length > 0) })
  }

  /** One task was claimed. */
  lq_daytask(id: number): void {
    const points = this.#claim([id])
    this.#show([id])
    this.#report(1, points)
  }

  daytask_yjlq_cb = answer<'SC_DAYTASK_YJLQ'>({
    1: 't0006',
    2: [
      'p0014',
      ({ returnArr }) => {
        for (const { act_id } of returnArr ?? []) this.#mark(act_id)
        fronts.fresh_view(undefined, 'TaskView')
      },
    ],
    3: ({ returnArr }) => this.yjlq_daytask((returnArr ?? []) as { act_id: number; state: number }[]),
    other: 'p0007',
  })

  /** Everything was claimed that could be: tasks, then the boxes that their points have reached. */
  yjlq_daytask(claims: readonly { act_id: number; state: number }[]): void {
    const ids = claims.filter(({ state }) => Number(state) === 3).map(({ act_id }) => Number(act_id))
    const points = this.#claim(ids)
    const boxes = this.#reached_boxes()
    this.hydu_lq.push(...boxes.map(({ id }) => String(id)))
    this.#show(
      ids,
      boxes.flatMap(({ award }) => awards.get_award(award)),
    )
    this.#report(ids.length, points)
  }

  /** The rewards of "type:id*count" texts and of ready entries, equal things counted together. */
  get_awards(texts: readonly string[], ready: readonly Reward[] = []): Reward[] {
    const read = texts.filter(Boolean).map((text) => {
      const [type, id, num] = text.split(/[:*]/).map(Number)
      return { type: type ?? 0, id: id ?? 0, num: num ?? 1 }
    })
    return awards
      .costhb([...read, ...ready])
      .map((reward) => ({ ...reward, ...CELL, str: get_item_info(reward.type, reward.id)?.name ?? '' }))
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

  #claim(ids: readonly number[]): number {
    const fresh = ids.filter((id) => this.day_task_info[id]?.lq !== State.claimed)
    const points = fresh.reduce((sum, id) => sum + (ApiTool.getAPINode('DAILYACTIVITY', { id })?.leiji ?? 0), 0)
    for (const id of fresh) this.#mark(id)
    this.hydu += points
    return points
  }

  #show(ids: readonly number[], boxes: readonly Reward[] = []): void {
    const column = players.MAXLEVEL ? 'maxlevel_reward' : 'reward'
    const texts = ids.flatMap((id) => String(ApiTool.getAPINode('DAILYACTIVITY', { id })?.[column] ?? '').split('|'))
    fronts.pop_view('PRewardAlert', this.get_awards(texts, boxes))
  }

  /** Tells those who count tasks and points. */
  #report(count: number, points: number): void {
    this.check_task_lq()
    fronts.fresh_view(1, 'Acty169Screen')
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.daytask, add: count })
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.task })
    fronts.notice(OZ_NOTICE.XZTASK_JINDU, { type: xztask_type.task_hydu, num: points })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.hydu, add: points })
    fronts.fresh_view(undefined, 'TaskView')
    find_proxy('Acty2Proxy')?.add_xltask_jd?.(2, points)
    find_proxy('Acty2Proxy')?.add_qxbz_jd?.(4, points)
    find_proxy('ActyZXSYProxy')?.add_task_data?.(6, points)
  }
}
