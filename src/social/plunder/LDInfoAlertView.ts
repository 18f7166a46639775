/*
 * Shows the prices on one player's head, each with the time it still has. An interval calls
 * fresh_cview once a second; it asks bounty_left what remains at the current time, then either
 * redraws through the base class or closes the window when nothing is left.
 */
import type { Bounty } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Line } from '#ui/text/LineRender'
import { LinesAlert } from '#ui/text/LinesAlert'
import { personal_title } from '#ui/text/personal_title'
import { bounty_left } from '../state/plunder/rules'

const SECOND = 1000
/** Room for four prices. */
const HEIGHT = 500

/** The prices on somebody's head, until the last of them has lapsed. */
export class LDInfoAlertView extends LinesAlert<Bounty & { name: string }> {
  static override readonly S_NAME = 'LDInfoAlertView'

  /** How much of it can still be won. */
  protected readonly title = `${this.adata.name}${Lang.ld127} ${this.adata.free_total}/${this.adata.total}`

  override init_view_by_type(): void {
    super.init_view_by_type()
    personal_title(this.alert_title_t, this.title)
    this.window_g.maxHeight = HEIGHT
    this.oz_interval(() => this.fresh_cview(), this, SECOND)
  }

  override fresh_cview(): void {
    if (bounty_left(this.adata, Tools.s_time).reward_list.length) super.fresh_cview()
    else this.close_self()
  }

  protected lines(): readonly Line[] {
    // `time` is an absolute moment in seconds, like the clock: an entry that ends at 1060 shows 60
    // seconds when Tools.s_time is 1000.
    return bounty_left(this.adata, Tools.s_time).reward_list.map(({ time, num }) => ({
      text: `${Lang.ld128} ${num}`,
      time: `${Lang.ld129} ${Tools.format_second(time - Tools.s_time, { full: 1 })}`,
    }))
  }
}
