/*
 * Lists two kinds of battles in one log, each on its own tab, and builds the request for the
 * details of a battle. The ladder's battles come from the arena proxy, those for points from the
 * season. The latter are marked is_cross as the tabs are built, and the renderer relies on that
 * mark to choose between the two requests.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { DuelLogRender } from '#pvp/common/DuelLogRender'
import { PATROLS } from '#pvp/state/ladder_rules'
import { season } from '#pvp/state/seasons'
import { FightLogAlert, type FightLogTab } from '#ui/fights/FightLogAlert'

const { arena: act_id } = PATROLS

class XBSKHLogRender extends DuelLogRender {
  protected readonly rules = PATROLS
  protected ask = ({ id, is_cross }: Fight): Request => ({
    t: is_cross ? OZ_NETS.CS_XBS_SMKH_XIANGQING : OZ_NETS.CS_KFJJC5_XIANGQING,
    id,
    act_id,
  })
}

/** Her battles on the ladder of the assessment, and those for points. */
export class XBSKHLogAlert extends FightLogAlert<{ type: number } | undefined> {
  static override readonly S_NAME = 'XBSKHLogAlert'
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_KFJJC5_BATTLEZB}`]
  static override readonly oz_params = { [OZ_NETS.CS_KFJJC5_BATTLEZB]: { act_id } }

  protected readonly title = Lang.jjc32
  protected override readonly renderer = XBSKHLogRender
  /**
   * The contest's tool passes type 1 and so opens the log on the points; without data it opens on
   * the ladder.
   */
  protected override readonly first_tab = this.adata?.type ?? 0

  protected tabs(): FightLogTab[] {
    const [ladder, points] = Lang.xbssm01
    return [
      { txt: ladder, list: retrv('JingJiProxy').patrols.fights },
      {
        txt: points,
        list: season(act_id).fights.map((fight) => ({ ...fight, is_cross: 1 })),
      },
    ]
  }
}
