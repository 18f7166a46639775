/*
 * Shows the ranking of either players or guilds, as rank_type in adata says, with one choice for
 * each phase. The window counts phases from 0, while requests, tables and the proxy count them
 * from 1, so the methods here convert between the two.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { phases_of, RACE, type race_kind } from '../state/ranking/rules'
import { type RaceRankReply, race_tabs } from './race_tabs'

/** A ranking of the race, phase by phase, and what its places bring. */
export class ActyXSCBRank2Alert extends RankAlert<RankRowData, { rank_type: race_kind }, RaceRankReply> {
  static override readonly S_NAME = 'ActyXSCBRank2Alert'
  static override readonly oz_support = () => ['api.BOOSTRANKINGAWARD']

  /**
   * In phase 2 the window opens at place 1. A phase of 0 would give -1 and is held at 0.
   */
  protected override readonly first_phase = Math.max(0, retrv('Acty2Proxy').xscb_phase - 1)

  protected get title(): string {
    return Lang.xscb26[this.adata.rank_type - 1] ?? ''
  }

  protected override phases(): string[] {
    const count = phases_of(Number(retrv('Acty2Proxy').get_acty(RACE)?.id), this.adata.rank_type)
    return Array.from({ length: count }, (_, place) => Tools.format(Lang.acty75104, Lang.numword2[place + 1]))
  }

  protected tabs([reply]: readonly (RaceRankReply | undefined)[], phase: number): RankTab[] {
    const step = phase + 1
    const [places, ...prizes] = race_tabs(this.adata.rank_type, step, reply)
    // Only the tab of places carries a request, with the step it is for. The prizes follow as
    // race_tabs made them.
    return places ? [{ ...places, ask: { t: OZ_NETS.CS_XSCB_RANK, step } }, ...prizes] : []
  }
}
