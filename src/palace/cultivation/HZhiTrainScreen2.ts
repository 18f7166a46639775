import { find_proxy } from '#core/facade/proxies'
import { HZhiTrainScreen } from './HZhiTrainScreen'

/** The same over the map of the wild domain, for the officers of a district. */
export class HZhiTrainScreen2 extends HZhiTrainScreen {
  static override readonly S_NAME = 'HZhiTrainScreen2'

  override fullcover = true

  /** The last is followed by the first. */
  protected override beside(place: number, by: number): number {
    const { length } = this.people
    return (place + by + length) % length
  }

  /** What they have grown makes the district yield more. */
  protected override leave(): void {
    if (this.adata.xmgl_arr?.length) find_proxy('HYProxy')?.ask_again()
    this.close_self()
  }
}
