/*
 * Shows players and guilds side by side by using the choice of phases in RankAlert for the two
 * kinds. The whole reply is already there as adata, so switching sends no request.
 */
import { Lang } from '#core/tables/Lang'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { race_kind } from '../state/ranking/rules'
import { type RaceRankReply, race_tabs } from './race_tabs'
import { race_title } from './story_of'

const KINDS = [race_kind.player, race_kind.guild]

/** The rankings of a race without phases: players and guilds came with one answer. */
export class XSCBRankAlert extends RankAlert<RankRowData, RaceRankReply> {
  static override readonly S_NAME = 'XSCBRankAlert'
  static override readonly oz_support = () => ['api.BOOSTRANKINGAWARD']

  protected readonly title = race_title()

  protected override phases(): string[] {
    return KINDS.map((kind) => Lang.xscb26[kind - 1] ?? '')
  }

  /**
   * Here the place chooses a kind: 0 the players, 1 the guilds. The step handed on is 0, which
   * stands for a race without phases.
   */
  protected tabs(_: unknown, place: number): RankTab[] {
    return race_tabs(KINDS[place] ?? race_kind.player, 0, this.adata)
  }
}
