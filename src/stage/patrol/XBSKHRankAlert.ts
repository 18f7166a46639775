import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_needs, season_params } from '#pvp/common/season_tabs'
import { arena_act } from '#pvp/state/arena_acts'

/** All places of the assessment, and what they bring. */
export class XBSKHRankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'XBSKHRankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(arena_act.patrols)]
  static override readonly oz_params = season_params(arena_act.patrols)

  protected readonly actid = arena_act.patrols
}
