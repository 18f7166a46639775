/*
 * Fits the common supply window to the tower, where an id is a key into the team_data of
 * PickStarProxy.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { SupplyCheckAlert } from '../common/SupplyCheckAlert'
import { tower_supplies } from '../state/tower_rules'

/** Supplies for a hero of the tower's squad. */
export class BJAlert extends SupplyCheckAlert {
  static override readonly S_NAME = 'BJAlert'

  protected readonly supplies = tower_supplies

  protected hero_name(id: number): string {
    // An entry without a hero asks for the name of 0.
    return hero_name(retrv('PickStarProxy').team_data[id]?.mid ?? 0)
  }

  protected before(id: number) {
    const tower = retrv('PickStarProxy')
    // team_data is spread last, so its value wins where both have the same key.
    return { ...tower.get_attr_add(id), ...tower.team_data[id] } as Record<string, number | undefined>
  }

  protected request(id: number, supply_id: string): Request {
    return { t: OZ_NETS.CS_TOWER_BJI, id, supply_id }
  }
}
