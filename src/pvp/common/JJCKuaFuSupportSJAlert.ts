import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { ask_support } from '#pvp/state/ask_support'
import { PALACES, support_rules } from '#pvp/state/support_rules'

/** Which guard of the secret realm is supported; without one the players in the palaces are. */
type Supported = { stype: number } | undefined

/** How often does she support her guild? */
export class JJCKuaFuSupportSJAlert extends CountAlert<Supported> {
  static override readonly S_NAME = 'JJCKuaFuSupportSJAlert'

  override init_view_by_type(): void {
    super.init_view_by_type()
    ask_support(this.kind)
  }

  /** Others have supported meanwhile. */
  override fresh_cview(): void {
    this.limit(this.question().most)
  }

  private get kind(): number {
    return this.adata?.stype ?? PALACES
  }

  private get given(): number {
    return retrv('JingJiProxy').support_of(this.kind).total_num
  }

  protected question(): CountQuestion {
    const { item = 0, most = 0 } = support_rules(this.kind) ?? {}
    return {
      title: Lang.kfjjcgw15,
      button: Lang.kfjjcgw06[1],
      thing: { type: itemtype.ITEM, id: item },
      // Who can't pay for them is told so by the server.
      most: most - this.given,
      judge: 'server',
    }
  }

  protected outcome(count: number): CountOutcome {
    const { item = 0, price = 1 } = support_rules(this.kind) ?? {}
    return {
      caption: Lang.kfjjcgw04,
      sums: [{ type: itemtype.ITEM, id: item, num: count * price }],
      note: Tools.format(this.kind === PALACES ? Lang.kfjjcgw16 : Lang.mjsf28, this.given),
    }
  }

  protected send(num: number): void {
    const type = this.kind
    Tools.cs_data({
      t: OZ_NETS.CS_KFJJC_SUPPORT_CHANGE,
      valkyrie_num: this.given,
      num,
      ...(type !== PALACES && { type }),
    })
  }
}
