/*
 * Shows the outcome of a keepsake exchange by reading both heroes and their keepsakes afresh from
 * the record ids it is given. It therefore has to open after the client's keepsake data has been
 * updated. When it closes, returned items, if there are some, get a window of their own.
 */
import type { Id } from '#core/Main'
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { keepsake_of } from './transfer'
import { hero_unit } from './units'

const FIGURE = 380

interface Exchanged {
  /** Two heroes, by their record ids. */
  id: Id
  to_id: Id
  /** What the exchange has given back: it is shown next. */
  back?: readonly Award[]
}

/** Two heroes have exchanged the progress of their keepsakes. */
export class HeroZSAlert extends ResultAlert<Exchanged> {
  static override readonly S_NAME: string = 'HeroZSAlert'

  protected override closed(): void {
    super.closed()
    if (this.adata.back?.length) Tools.pop_view('PRewardAlert', { item: this.adata.back })
  }

  protected result(): Result {
    const [from, to] = [this.adata.id, this.adata.to_id].map(hero_unit)
    const [left, got] = [from, to].map((hero) => hero && keepsake_of(hero))
    // After the exchange the giver holds what the receiver had, so a line reads as the receiver's
    // change. With levels 5 and 1 before, the giver now has 1 and the receiver 5, shown as 1 to 5.
    // A missing keepsake counts as 0.
    const line = (name: string, field: 'level' | 'talent_star') => ({
      name,
      now: left?.[field] ?? 0,
      next: got?.[field] ?? 0,
    })
    return {
      title: Lang.transfer_done,
      picture: { source: Tools.get_mn_res(to?.mid ?? 0, 'role'), width: FIGURE, height: FIGURE },
      names: [from?.name ?? '', to?.name],
      lines: [line(Lang.transfer_lines[0], 'level'), line(Lang.transfer_lines[1], 'talent_star')],
    }
  }
}
