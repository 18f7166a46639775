import { Lang } from '#core/tables/Lang'
import { type Summary, SummaryAlert } from '#ui/fights/SummaryAlert'
import type { QuickPatrol } from '../state/patrol/XBSProxy'

/** What repeated battles of the patrol or hunts have come to. */
export class XBSKSRESAlert extends SummaryAlert<QuickPatrol> {
  static override readonly S_NAME = 'XBSKSRESAlert'

  protected summary({ name, lines, awards }: QuickPatrol): Summary {
    return { title: Lang.kfjjc334, name, lines, awards }
  }
}
