/*
 * Fits the common invite window to fishing: candidates come from can_yq_arr in TeamFishProxy, rows
 * are drawn by FishYQRender, and the list request carries the FISHING id.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { InviteAlert } from '../common/InviteAlert'
import { FISHING } from '../state/fishing/rules'
import { FishYQRender } from './FishYQRender'

/** Asks players to her pond. */
export class FishYQAlert extends InviteAlert {
  static override readonly S_NAME = 'FishYQAlert'
  /**
   * FISHEQUIP is needed by the rows, which look up the candidate's rod there.
   */
  static override readonly oz_support = () => ['api.QINMI', 'api.FISHEQUIP']

  protected readonly title = Lang.teamfish017
  protected readonly renderer = FishYQRender

  protected get candidates() {
    return retrv('TeamFishProxy').can_yq_arr
  }

  protected ask(type: number) {
    return { t: OZ_NETS.CS_ZDDY_INVITE_LIST, type, act_id: FISHING }
  }
}
