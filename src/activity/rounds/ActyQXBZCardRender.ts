import { Lang } from '#core/tables/Lang'
import { CardRender } from '../common/CardRender'

/** A card of a round. One waits face up for the grand prize, until she has chosen it. */
export class ActyQXBZCardRender extends CardRender {
  static override readonly S_NAME = 'ActyQXBZCardRender'

  override oz_dataChanged(): void {
    super.oz_dataChanged()
    if (!this.data?.up || this.data.thing) return
    this.ground_p.source = 'prize-6_png'
    this.frame_p.source = 'prize-frame-6_png'
    this.thing_p.source = 'sign-plus_png'
    this.name_t.text = Lang.round_choose
  }
}
