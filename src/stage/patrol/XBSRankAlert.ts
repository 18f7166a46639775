/*
 * Builds four tabs from two replies: a ranking of the patrol, a ranking of the hunt, and a page of
 * rewards for each. The ranking tabs carry the requests, and the reward tabs reuse her own rank
 * from the same replies. Until a reply is there, its rows and rank are simply undefined.
 */
import type { Replies } from '#core/names/messages'
import type { Ranked } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { wave_after } from '#pvp/state/waves'
import { amount_text } from '#ui/cells/amounts'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

type Ranking = Replies['SC_XBS_FIGHT_RANK']

/** Who has come farthest on patrol, who has hunted best, and what the places of both bring each week. */
export class XBSRankAlert extends RankAlert<Ranked, undefined, Ranking> {
  static override readonly S_NAME = 'XBSRankAlert'
  static override readonly oz_support = () => ['api.XBSRANK', 'api.XBSSLRANK']

  protected readonly title = Tools.format(Lang.xlph04, Lang.xbs03)

  /**
   * Replies are told apart by place alone, patrol first and hunt second, so this order must agree
   * with that of the tabs that ask.
   */
  protected tabs([patrol, hunt]: readonly (Ranking | undefined)[]): RankTab<Ranked>[] {
    const [walk, chase] = Lang.xbs15
    const [progress, damage] = Lang.patrol_heads
    // A patrol's points stand for a wave, so they are turned into round and wave before they are
    // shown; the hunt's are shown as an amount.
    const far = (point: number): string => Tools.format(Lang.patrol_place, ...wave_after(point))
    const look =
      (text: (point: number) => string) =>
      ({ name, gonghui_name, point }: Ranked) => ({ name, note: gonghui_name, point: text(point) })
    return [
      {
        txt: walk,
        rows: patrol?.user_rank,
        own: patrol?.own,
        look: look(far),
        heads: progress,
        ask: { t: OZ_NETS.CS_XBS_FIGHT_RANK },
      },
      {
        txt: chase,
        rows: hunt?.user_rank,
        own: hunt?.own,
        look: look(amount_text),
        heads: damage,
        ask: { t: OZ_NETS.CS_XBSL_PH },
      },
      { txt: `${walk}${Lang.acty7543[1]}`, tiers: ApiTool.getAPI('XBSRANK'), rank: patrol?.own?.rank },
      { txt: `${chase}${Lang.acty7543[1]}`, tiers: ApiTool.getAPI('XBSSLRANK'), rank: hunt?.own?.rank },
    ]
  }
}
