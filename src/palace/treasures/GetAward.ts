/*
 * Flattens the awards of several givers into one reveal, in the givers' order, and passes their
 * names along joined with '、'.
 */
import { RevealAlert, type Reward } from '#ui/alerts/RevealAlert'

/** All that several givers have brought at once. */
export class GetAward extends RevealAlert<{ info: readonly { awards: readonly Reward[]; item_name: string }[] }> {
  static override readonly S_NAME = 'GetAward'

  override init_view_by_type(): void {
    const { info } = this.adata
    this.reveal(
      info.flatMap(({ awards }) => awards),
      info.map(({ item_name }) => item_name).join('、'),
    )
  }
}
