import { Lang } from '#core/tables/Lang'
import { tokens_of } from '../state/blood/acts'
import { BloodScreen } from './BloodScreen'

/** An activity of the container. Some have a second pool with a token of its own. */
export class Acty139Screen extends BloodScreen {
  static override readonly S_NAME = 'Acty139Screen'

  protected override readonly place = 'scene-heavens_jpg?time:night'

  protected override pools(): string[] {
    return tokens_of(this.adata.act_id).map((_, pool) => Lang.actyblood16[pool])
  }

  protected override choose_pool(pool: number): void {
    this.acty.pool_type = pool
  }
}
