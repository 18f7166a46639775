/*
 * Shows the opponent held in the proxy's cur_enemy, read once when the alert is built.
 */
import { retrv } from '#core/facade/proxies'
import { OpponentAlert } from '#pvp/common/OpponentAlert'

export class PickStarDetailAlert extends OpponentAlert {
  static override readonly S_NAME = 'PickStarDetailAlert'

  protected readonly enemy = retrv('PickStarProxy').cur_enemy
}
