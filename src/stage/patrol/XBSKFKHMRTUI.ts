/*
 * Fits the shared page between seasons to the patrol's activity; its captions are the texts that
 * also name the tabs of the running season.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { SeasonFameUI } from '#pvp/common/SeasonFameUI'
import { arena_act } from '#pvp/state/arena_acts'

/** Between two seasons of the assessment. */
export class XBSKFKHMRTUI extends SeasonFameUI {
  static override readonly S_NAME = 'XBSKFKHMRTUI'

  protected readonly actid = arena_act.patrols
  protected readonly ask = { t: OZ_NETS.CS_XBS_MRT, act_id: arena_act.patrols }
  protected override readonly captions = Lang.xbssm01
}
