import { ActyTeamShopAlert, type EventShopParam } from '#activity/common/ActyTeamShopAlert'
import { FISHING } from '../state/fishing/rules'

/** The shop of fishing, and of the events that are opened with their own act. */
export class ActyTeamFishShopScreen extends ActyTeamShopAlert {
  static override readonly S_NAME: string = 'ActyTeamFishShopScreen'

  constructor(param: EventShopParam) {
    super({ act_id: FISHING, ...param })
  }
}
