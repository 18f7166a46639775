import { find_proxy } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { SchoolBond } from '#core/names/messages/social'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { social_dots } from './dots'
import { homework_giving, homework_look, homework_return } from './outcomes'
import { is_open, SchoolBoards, tell } from './SchoolBoards'
import { type SchoolTask, school_role } from './schools'

const PUPPETS = 'puppet'

/** A task that does not say how often it is to be done is done once. */
const once = (task: Row<'MASTERTASK'>): Row<'MASTERTASK'> => ({ ...task, num: task.num || 1 })

/** What a master gives her apprentices to do. */
export class Homework extends SchoolBoards {
  shitu_type = school_role.none
  /** The bond that is looked at. */
  shitu_main_info: (SchoolBond & { due_time: number }) | undefined
  /** The last homework: its tasks are proposed again. */
  remember_zuoye: number[] = []
  /** She is choosing the homework. */
  buzhi_flag = false
  shitutask_arr: Record<number, SchoolTask> = {}
  /** The kinds of her own homework. */
  homework_type: string[] = []

  shitu_zuoye(reply: Replies['SC_SHITU_ZUOYE']): void {
    const { state, assign_tasks } = reply
    const looks = !!this.shitu_main_info && is_open('ShiTuInfoScreen') && !asked().skip
    if (state === homework_look.remembered) this.remember_zuoye = assign_tasks ?? []
    if (state === homework_look.nothing && looks) fronts.float(Lang.school_no_homework)
    if (state === homework_look.told) this.#take_progress(reply)
    else if (state === homework_look.unassigned || state === homework_look.remembered) {
      if (this.shitu_type !== school_role.master) return
      this.buzhi_flag = true
      this.init_daymaster_task()
    } else return
    if (looks) fronts.pop_view('ShiTuTaskAlert')
  }

  #take_progress({ assign_tasks = [], submit_tasks = [], complete_tasks = {} }: Replies['SC_SHITU_ZUOYE']): void {
    const tasks = ApiTool.getAPI('MASTERTASK').filter(({ id }) => assign_tasks.includes(id))
    this.shitutask_arr = Object.fromEntries(
      tasks.map((task) => [
        task.id,
        { ...once(task), jindu: Number(complete_tasks[task.id]) || 0, tjiao: submit_tasks.includes(task.id) },
      ]),
    )
    this.buzhi_flag = false
    if (this.shitu_type === school_role.apprentice)
      this.homework_type = [...new Set(tasks.map(({ tasktype }) => tasktype))]
    this.check_task_tishi()
  }

  init_daymaster_task(): void {
    const closed = !find_proxy('UnionProxy')?.check_puppet_time?.()
    const offered = ApiTool.getAPI('MASTERTASK').filter(({ tasktype }) => tasktype !== PUPPETS || !closed)
    this.shitutask_arr = Object.fromEntries(
      offered.map((task) => [task.id, { ...once(task), select_flag: this.remember_zuoye.includes(task.id) }]),
    )
    this.remember_zuoye = []
  }

  get tasks(): SchoolTask[] {
    return Object.values(this.shitutask_arr)
  }

  /** An apprentice's own: handed in, and assigned. */
  get own_homework(): { done: number; assigned: number } {
    return { done: this.tasks.filter(({ tjiao }) => tjiao).length, assigned: this.tasks.length }
  }

  get select_num(): number {
    return this.tasks.filter(({ select_flag }) => select_flag).length
  }

  shitu_buzhizuoye = answer<'SC_SHITU_BUHZHIZUOYE'>({
    [homework_giving.no_bond]: ['shitu90', () => fronts.scene_change('ShiTuScreen')],
    [homework_giving.twice]: 'school_assigned_already',
    [homework_giving.too_many]: 'school_enough',
    [homework_giving.done]: [
      'school_assigned',
      () => {
        const { shitu_main_info: bond, select_num } = this
        fronts.close_pop('ShiTuTaskAlert')
        tell(bond?.id)
        if (bond) {
          bond.assigned = select_num
          bond.done = 0
        }
      },
    ],
  })

  shitu_jiaozuoye = answer<'SC_SHITU_JIAOZUOYE'>({
    [homework_return.unfinished]: 'school_unfinished',
    [homework_return.twice]: 'school_handed_in',
    [homework_return.done]: (_, { request }) => {
      const task = this.shitutask_arr[Number(request.id)]
      const bond = this.shitu_main_info
      if (!task) return
      task.tjiao = true
      if (bond?.done !== undefined) bond.done++
      this.check_task_tishi()
    },
  })

  /** The server counts for itself: this keeps what is shown up to date. */
  check_homework({ type, num = 1 }: NoticeBodies['SHITU_TASK']): void {
    if (!this.homework_type.includes(type)) return
    for (const task of this.tasks) if (task.tasktype === type) task.jindu = (task.jindu ?? 0) + (num || 1)
    this.check_task_tishi()
  }

  check_task_tishi(): void {
    const due = this.tasks.map(({ jindu, num, tjiao }) => ({ now: jindu, need: num, done: tjiao }))
    const waits = this.shitu_type === school_role.apprentice && !this.buzhi_flag && any_ready(due)
    light(social_dots.homework, waits)
  }

  /** A new day begins. */
  clear_task(): void {
    this.shitutask_arr = {}
    this.homework_type = []
    this.check_task_tishi()
  }
}
