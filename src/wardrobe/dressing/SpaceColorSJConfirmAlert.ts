/*
 * Supplies the dye's part of the level-up popup inherited from HeroSJConfirmAlert: what feeds it,
 * what a level takes, and the message to send. The three methods read the same dye from adata and
 * keep no state of their own.
 */
import type { Feeding } from '#core/growth/curve'
import type { Reach } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert } from '#ui/growth/HeroSJConfirmAlert'
import { type Dye, feed_dye } from '../state/dye'

/** The level of a dye. */
export class SpaceColorSJConfirmAlert extends HeroSJConfirmAlert<Dye> {
  static override readonly S_NAME: string = 'SpaceColorSJConfirmAlert'

  protected override line(): Feeding {
    const { curve, feed, exp } = this.adata
    return { curve, feeds: [feed], exp }
  }

  protected override get_sj_items(level: number): Reach {
    return feed_dye(this.adata, level)
  }

  /**
   * A dye is identified by garment and colour together, so both ids go along with the level.
   */
  protected override request(level: number): Request {
    const { cloth_id, colorid } = this.adata
    return { t: OZ_NETS.CS_COLOR_SJ, cloth_id, colorid, level }
  }
}
