import { DamageSweepAlert, type SweepOffer } from './DamageSweepAlert'

/** For whoever has put the offer together already. */
export class JJCKuaFuSLYJAlert extends DamageSweepAlert<SweepOffer> {
  static override readonly S_NAME = 'JJCKuaFuSLYJAlert'

  protected get offer(): SweepOffer {
    return this.adata
  }
}
