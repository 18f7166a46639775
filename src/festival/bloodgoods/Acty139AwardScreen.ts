/*
 * Shows the tasks of an act as a single list with a countdown and one request that claims them
 * together. The run of the act comes from the proxy on each call of `tabs`, and the countdown
 * calls for a fresh view, so that the list is built anew.
 */
import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import { countdown_of } from '#activity/state/entry'
import { type EventTask, tasks_of } from '#activity/state/event_tasks'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'

/** Tasks of an activity of the blood lines. */
export class Acty139AwardScreen extends ClaimListAlert<EventTask, { act_id: Id }> {
  static override readonly S_NAME = 'Acty139AwardScreen'
  static override readonly oz_support = () => ['api.ACTY146_TASK']
  protected override readonly renderer = Acty146TaskRender
  protected readonly title = Lang.blood_entries.sign

  protected tabs(): ClaimTab<EventTask>[] {
    const { act_id } = this.adata
    const run = retrv('Acty2Proxy').get_acty(act_id)
    // Countdown and joint claim both need the run; without it one empty tab remains, so there is
    // still a tab to show.
    if (!run) return [{ rows: [] }]
    return [
      {
        rows: tasks_of(act_id),
        countdown: countdown_of(run, () => this.fresh_cview()),
        claim_all: { t: OZ_NETS.CS_146_TASK, act_id: run.id, page: 0 },
      },
    ]
  }
}
