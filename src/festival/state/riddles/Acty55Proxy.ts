import { is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { lacking } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { WINTER } from '#core/names/activity'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { any_ready } from '#core/tools/claims'
import { fronts } from '#core/tools/fronts'
import { name_things } from '#core/tools/things'
import { CLAIMED, gift_cost, winter_gifts, winter_task } from './winter'

/** The lanterns of a snowy night. */
export class Acty55Proxy {
  /** Today's riddles, and the place of the one that comes next, from 1. */
  dengmi_info = { guess: [] as number[], id: 1 }
  /** Her answer to the riddle before that. */
  said = ''
  /** By task: what she has done for it today, or CLAIMED. */
  task_info = keyed<number>()
  /** Gifts that she has taken from the tree. */
  jl_ids: number[] = []

  /** The riddle that comes next, or 0. */
  get riddle(): number {
    return this.dengmi_info.guess[this.dengmi_info.id - 1] ?? 0
  }

  get can_pick(): boolean {
    const cost = awards.get_award(gift_cost(this.jl_ids.length))
    return this.jl_ids.length < winter_gifts().length && cost.length > 0 && !lacking(cost)
  }

  get tasks_ready(): boolean {
    const run = retrv('Acty2Proxy').get_acty(WINTER)
    if (!run || !is_running(run)) return false
    return any_ready(ApiTool.getAPI('XMASTASK').map((task) => winter_task(task, this.task_info[task.id] ?? 0)))
  }

  get waits(): boolean {
    return !!this.riddle || this.can_pick || this.tasks_ready
  }

  on_main({ guess, id, task_info, jl_ids }: Replies['SC_XMAS_MAIN']): void {
    if (!guess || !task_info) return
    this.dengmi_info = { guess, id }
    this.said = ''
    this.task_info = keyed(task_info)
    this.jl_ids = jl_ids ?? this.jl_ids
    this.cal_pick_tishi()
  }

  /** She has done something that a task may count: the server knows. */
  finish_task(): void {
    fronts.cs_data({ t: OZ_NETS.CS_XMAS_MAIN, difinfo: true })
  }

  /** She has answered a riddle. What it brings is told in passing, so that she can go on. */
  on_answer({ award }: Replies['SC_XMAS_ANSWER'], { id, answer = '' }: Question<'SC_XMAS_ANSWER'>): void {
    const place = this.dengmi_info.guess.indexOf(Number(id)) + 1
    if (!place) return
    this.dengmi_info.id = place + 1
    this.said = answer
    if (award) fronts.float(name_things(awards.get_award(award)))
    this.cal_pick_tishi()
  }

  /** The award of a task is hers. */
  on_task(id: Id | undefined): void {
    if (id === undefined) return
    this.task_info[id] = CLAIMED
    this.cal_pick_tishi()
  }

  /** A gift of the tree is hers. */
  on_pick(gift: Id | undefined): void {
    if (gift === undefined) return
    awards.check_xh(awards.get_award(gift_cost(this.jl_ids.length)))
    this.jl_ids.push(Number(gift))
    this.cal_pick_tishi()
  }

  /** The dot of its row in the list of activities. */
  cal_pick_tishi(): void {
    const activities = retrv('Acty2Proxy')
    activities.check_act(WINTER)
  }
}
