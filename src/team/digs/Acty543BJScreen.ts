/*
 * Fills in the act, title and night scene of SupplyScreen for the dig below the towers.
 */
import { SupplyScreen } from '#activity/common/SupplyScreen'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { TOWERS } from '../state/digs/rules'

/** The supply of the dig below the towers. */
export class Acty543BJScreen extends SupplyScreen {
  static override readonly S_NAME = 'Acty543BJScreen'

  protected readonly act_id = TOWERS
  protected readonly title = Lang.dig_supply
  protected readonly scene = 'dig-site_jpg?time:night'

  protected override leave(): void {
    // The way back goes through the request that brings the board of the dig.
    Tools.enter_by({ t: OZ_NETS.CS_KG_INIT, act_id: TOWERS })
  }
}
