/*
 * Shows the battle log of either ladder, as on_empress tells. The empress ladder has one list; the
 * classic one has two tabs, her own server's and the one between servers, and the second asks for
 * its battles separately. Opening it puts out the ladder's news dot.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { FightLogAlert, type FightLogTab } from '#ui/fights/FightLogAlert'
import { CONTEST } from '../state/contest_rules'
import { CLASSIC, EMPRESS } from '../state/ladder_rules'
import { season } from '../state/seasons'
import { JJCLogRender } from './JJCLogRender'
import { on_empress } from './on_empress'

/** Her battles on the ladder whose screen lies below. */
export class JJCLogAlert extends FightLogAlert<{ type: number } | undefined> {
  static override readonly S_NAME = 'JJCLogAlert'
  /**
   * A function, since the ladder must be judged when the alert is opened and not when the class is
   * loaded.
   */
  static override readonly oz_support = () => [`data.${on_empress() ? OZ_NETS.CS_NHJJC_LOG : OZ_NETS.CS_JJC_LOG}`]

  protected readonly title = Lang.jjc32
  protected override readonly renderer = JJCLogRender
  /**
   * The contest page opens the log with type 1 and so lands on the second tab; without data it is
   * the first.
   */
  protected override readonly first_tab = this.adata?.type ?? 0

  override init_view_by_type(): void {
    super.init_view_by_type()
    light((on_empress() ? EMPRESS : CLASSIC).news, false, { kept: true })
  }

  protected tabs(): FightLogTab[] {
    const { classic, empress } = retrv('JingJiProxy')
    // The empress ladder ends here, so a first tab other than 0 makes sense for the classic one
    // alone.
    if (on_empress()) return [{ list: empress.fights }]
    const [own, others]: string[] = Lang.jjc101
    return [
      { txt: own, list: classic.fights },
      {
        txt: others,
        // The server numbers these apart from those of the first page.
        list: season(CONTEST).fights.map((fight) => ({ ...fight, is_cross: 1 })),
        // Sent apart from the opening request, which does not carry is_cross.
        ask: () => Tools.cs_data({ t: OZ_NETS.CS_JJC_LOG, is_cross: 1 }),
      },
    ]
  }
}
