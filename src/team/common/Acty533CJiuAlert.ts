/*
 * Lists the feats of one event as claimable rows. The act_id handed to the popup picks them
 * through feats_of, and Acty533CJiuRender draws each.
 */
import type { EventTask } from '#activity/state/event_tasks'
import { Lang } from '#core/tables/Lang'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { feats_of } from '../state/explorations/rules'
import { Acty533CJiuRender } from './Acty533CJiuRender'

/** The achievements of a dig, the jigsaw or the cities. */
export class Acty533CJiuAlert extends ClaimListAlert<EventTask, { act_id: number }> {
  /**
   * Typed as a plain string, so that a subclass may carry another name; the literal type would
   * forbid it.
   */
  static override readonly S_NAME: string = 'Acty533CJiuAlert'
  static override readonly oz_support = () => ['api.ACTY146_TASK']

  protected readonly title = Lang.explorer_feats
  protected override readonly renderer = Acty533CJiuRender

  protected tabs(): ClaimTab<EventTask>[] {
    return [{ rows: feats_of(this.adata.act_id) }]
  }
}
