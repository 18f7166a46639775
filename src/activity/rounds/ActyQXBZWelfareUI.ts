import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { ClaimRender } from '#ui/awards/ClaimRender'
import { widget } from '#ui/base/view'
import { Acty146TaskRender } from '../common/Acty146TaskRender'
import type { ActyTimeItem } from '../state/entry'
import { tasks_in } from '../state/event_tasks'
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
    this.run_id = run.id
    this.ready = any_ready(tasks.map(ClaimRender.look_of(Acty146TaskRender)))
    this.when_ready(() => {
      this.claims.set_data(tasks, Acty146TaskRender)
      this.all_b.dimmed = !this.ready
    })
  }

  private claim_all(): void {
    if (this.ready) Tools.cs_data({ t: OZ_NETS.CS_146_TASK, act_id: this.run_id, page: 0 })
    else Tools.float(Lang.acty14627)
  }
}
