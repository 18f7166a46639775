import { SeasonShowUI } from '#pvp/common/SeasonShowUI'
import { arena_act } from '#pvp/state/arena_acts'

/** After the season of the assessment. */
export class XBSKHShowUI extends SeasonShowUI {
  static override readonly S_NAME = 'XBSKHShowUI'

  protected readonly actid = arena_act.patrols
}
