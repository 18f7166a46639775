/*
 * Fits the general alert for her own god to the day-and-night season; the power is read once, when
 * the alert is made.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { OwnGodAlert } from '#pvp/common/OwnGodAlert'
import { arena_act } from '#pvp/state/arena_acts'

export class JJCKuaFu3HYXqAlert extends OwnGodAlert {
  static override readonly S_NAME = 'JJCKuaFu3HYXqAlert'

  protected readonly act_id = arena_act.day_and_night
  protected readonly note = Lang.dn_god_points_from
  protected readonly power = retrv('HeroProxy').teamzl
}
