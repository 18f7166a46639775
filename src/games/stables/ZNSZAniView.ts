/*
 * Presents the chosen rider with her figure, name and words, and slides the group in.
 */
import { half_figure_of } from '#palace/common/heads'
import { full_name, type Person } from '#palace/state/records'
import { popup } from '#ui/base/view'
import { words_of } from './riders'
import skin from './ZNSZAniView.skin.xml'

/** She has been chosen to ride. */
export class ZNSZAniView extends popup(skin)<Person> {
  static override readonly oz_support = () => ['api.RACING_BUBBLE']

  override eject = 0

  override init_view_by_type(): void {
    this.mn_p.source = half_figure_of(this.adata)
    this.name_t.text = full_name(this.adata)
    // A rider without words of her own leaves the skin's text standing.
    this.desc_t.text = words_of(this.adata) || this.desc_t.text
    // Starts one full width to the right, then moves to 0.
    this.all_g.x = this.all_g.width
    this.oz_tween(this.all_g).to({ x: 0 }, 100)
  }
}
