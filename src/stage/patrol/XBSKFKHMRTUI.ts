import { SeasonFameUI } from '#pvp/common/SeasonFameUI'
import { arena_act } from '#pvp/state/arena_acts'

/** Between two seasons of the assessment. */
export class XBSKFKHMRTUI extends SeasonFameUI {
  static override readonly S_NAME = 'XBSKFKHMRTUI'

  protected readonly actid = arena_act.patrols
}
