/*
 * Lets her choose a supply and a hero of the tower's squad, and passes both on to BJAlert.
 */
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { SuppliesAlert, type Supplying } from '../common/SuppliesAlert'
import { tower_supplies } from '../state/tower_rules'
import { squad_cards } from './squad_cards'

const WIDTH = 102

/** Supplies for the tower's squad. */
export class TeamBJAlert extends SuppliesAlert {
  static override readonly S_NAME = 'TeamBJAlert'

  protected override hero_id = retrv('PickStarProxy').chuzhan_team[0] ?? 0
  protected readonly supplies = tower_supplies

  protected cards() {
    // The ids are object keys and so strings; squad_cards takes numbers, and drops an id without a
    // hero or a state.
    return squad_cards(Object.keys(retrv('PickStarProxy').team_data).map(Number), WIDTH)
  }

  protected check(id: number, supply_id: Supplying): void {
    Tools.pop_view('BJAlert', { id, supply_id })
  }
}
