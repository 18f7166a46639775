import { ActyTeamShopAlert } from '#activity/common/ActyTeamShopAlert'
import { Lang } from '#core/tables/Lang'

/** Gift packs of the jigsaw and of the cities, beside their shops. */
export class Acty538LiBaoAlert extends ActyTeamShopAlert {
  static override readonly S_NAME = 'Acty538LiBaoAlert'

  protected override readonly packs = true

  protected override get title(): string {
    return Lang.hlpt05
  }
}
