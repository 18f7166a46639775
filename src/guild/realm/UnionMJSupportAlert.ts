import { Lang } from '#core/tables/Lang'
import { JJCKuaFuSupportAlert } from '#pvp/common/JJCKuaFuSupportAlert'
import { support_percent } from '../state/realm/rules'

/** How the guild supports its fight against a boss of the realm. */
export class UnionMJSupportAlert extends JJCKuaFuSupportAlert<{ stype: number }> {
  static override readonly S_NAME = 'UnionMJSupportAlert'
  static override readonly oz_support = () => []

  protected override get kind(): number {
    return this.adata.stype
  }

  protected override gains(count: number) {
    return [{ attr: 'AD', name: Lang.realm_damage, gain: support_percent(count) }]
  }
}
