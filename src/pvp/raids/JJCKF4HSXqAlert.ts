/*
 * Gives the shared alert about one of her own gods the season of raids, its note and her power.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { OwnGodAlert } from '#pvp/common/OwnGodAlert'
import { arena_act } from '#pvp/state/arena_acts'

export class JJCKF4HSXqAlert extends OwnGodAlert {
  static override readonly S_NAME = 'JJCKF4HSXqAlert'

  protected readonly act_id = arena_act.raids
  protected readonly note = Lang.raid_god_points
  /**
   * Read once, when the alert is constructed.
   */
  protected readonly power = retrv('HeroProxy').teamzl
}
