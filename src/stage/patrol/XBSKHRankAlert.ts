import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_view } from '#pvp/common/season_view'
import { arena_act } from '#pvp/state/arena_acts'

/** All places of the assessment, and what they bring. */
export class XBSKHRankAlert extends season_view(SeasonRankAlert, arena_act.patrols) {
  static override readonly S_NAME = 'XBSKHRankAlert'
}
