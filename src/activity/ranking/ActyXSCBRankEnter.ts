import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RankDoor } from '#ui/ranks/RankDoorRender'
import { RankDoorsAlert } from '#ui/ranks/RankDoorsAlert'
import { race_kind } from '../state/ranking/rules'
import type { RaceRankReply } from './race_tabs'
import { race_title } from './story_of'

const BANNERS = ['banner-track_png', 'banner-manor_png']

/** Her own places in the race, and the way to the two rankings. */
export class ActyXSCBRankEnter extends RankDoorsAlert<undefined, RaceRankReply> {
  static override readonly S_NAME = 'ActyXSCBRankEnter'

  protected readonly title = race_title()
  /** Among the players and among the guilds; not known before the answer. */
  private places: readonly (number | undefined)[] = []

  override init_view_by_type(): void {
    super.init_view_by_type()
    Tools.cs_data({ t: OZ_NETS.CS_XSCB_RANK, step: retrv('Acty2Proxy').xscb_phase })
  }

  /** Only the running phase tells how she stands. */
  protected override take({ step, myRankData, myGhRankData }: RaceRankReply): void {
    if (step !== undefined && step !== retrv('Acty2Proxy').xscb_phase) return
    this.places = [myRankData, myGhRankData].map((own) => (own?.num ? own.rank : 0))
  }

  protected doors(): RankDoor[] {
    const names: string[] = Lang.xscb26
    return [race_kind.player, race_kind.guild].map((rank_type, place) => ({
      name: names[place] ?? '',
      picture: BANNERS[place] ?? '',
      rank: this.places[place],
      enter: () => Tools.pop_view('ActyXSCBRank2Alert', { rank_type }),
    }))
  }
}
