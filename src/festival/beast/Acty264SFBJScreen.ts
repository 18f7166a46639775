/*
 * Sets up the supply screen for the beast, with its rows drawn by BeastTaskRender.
 */
import { SupplyScreen } from '#activity/common/SupplyScreen'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { BeastTaskRender } from './BeastTaskRender'

export class Acty264SFBJScreen extends SupplyScreen {
  static override readonly S_NAME = 'Acty264SFBJScreen'

  protected override readonly renderer = BeastTaskRender
  /**
   * Taken once when the screen is made, and kept for as long as it lives.
   */
  protected readonly act_id = retrv('Acty2Proxy').act_nian_id
  protected readonly title = Lang.nian_supply
  protected readonly scene = 'scene-frost_jpg?time:night'
}
