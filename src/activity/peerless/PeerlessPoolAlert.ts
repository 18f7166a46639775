/*
 * Shows the prizes of the draws with their rates, as a single section built from WUSAWARD.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { PoolAlert, type PoolSection } from '../common/PoolAlert'

/** What the draws of the peerless bring. */
export class PeerlessPoolAlert extends PoolAlert {
  static override readonly S_NAME = 'PeerlessPoolAlert'
  static override readonly oz_support = () => ['api.WUSAWARD']

  protected readonly title = Lang.wish_odds

  protected sections(): PoolSection[] {
    const prizes = this.pool().map(({ award, rate }) => ({ thing: awards.get_cost(award), rate }))
    return [{ title: Lang.peerless_prizes, text: Lang.peerless_note, prizes }]
  }

  /**
   * sections() gets its rows through this method, so a subclass with another table of the same
   * shape need override only this.
   */
  protected pool() {
    return ApiTool.getAPI('WUSAWARD')
  }
}
