/*
 * Lists the tasks of the card event and offers one button that claims whatever is ready.
 * `init_welfare_data` works out the order and the button's state from the run, and keeps its id
 * and `ready` for a later tap.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { any_ready, claim_of } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { ClaimRender } from '#ui/awards/ClaimRender'
import { widget } from '#ui/base/view'
import { Acty146TaskRender } from '../common/Acty146TaskRender'
import type { ActyTimeItem } from '../state/entry'
import { type EventTask, tasks_in } from '../state/event_tasks'
import skin from './ActyQXBZWelfareUI.skin.xml'

/** What she can do for sweets to turn cards with. */
export class ActyQXBZWelfareUI extends widget(skin) {
  private run_id = ''
  private ready = false

  override pre_init(): void {
    this.oz_evter(this.all_b, 'touchTap', this.claim_all)
  }

  init_welfare_data(run: ActyTimeItem): void {
    const tasks = tasks_in(run)
    // The rows' own renderer judges the tasks here as well, so order, button and rows can't
    // disagree about what is claimable.
    const look = ClaimRender.look_of(Acty146TaskRender)
    // Tasks that wait go last, and otherwise the order stays: A waiting, B ready, C waiting, D
    // ready becomes B, D, A, C.
    const waits = (task: EventTask): boolean => claim_of(look(task)) === 'waiting'
    this.run_id = run.id
    this.ready = any_ready(tasks.map(look))
    this.when_ready(() => {
      // What she can do something for stands before what takes its time.
      this.claims.set_data([...tasks.filter((task) => !waits(task)), ...tasks.filter(waits)], Acty146TaskRender)
      this.all_b.dimmed = !this.ready
    })
  }

  private claim_all(): void {
    // A dimmed button still answers a tap, with a text instead of a message to the server.
    if (this.ready) Tools.cs_data({ t: OZ_NETS.CS_146_TASK, act_id: this.run_id, page: 0 })
    else Tools.float(Lang.acty14627)
  }
}
