/*
 * Binds the general podium screen to the contest and names the ranking and the background it uses.
 * Its next step leads to the task list, where awards are claimed, rather than to another battle.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { season_view } from '#pvp/common/season_view'
import type { NextStep } from '#pvp/common/XLPHScreen'
import { UnionPVPRankScreen } from '../standing/UnionPVPRankScreen'
import { guild_war } from '../state/seasons/wars'

/** The podium of the contest. After its end her awards are still there. */
export class UnionJingJiPHScreen extends season_view(UnionPVPRankScreen, guild_war.jzjj) {
  static override readonly S_NAME = 'UnionJingJiPHScreen'

  protected override readonly ranking: ViewName = 'UnionJingJiRankAlert'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'

  protected override after(): NextStep {
    // The red dot has the same name as the one on the tasks tool of UnionJingJiScreen.
    return { label: Lang.unionjj39, dot: 'jiazu_jzjj_award', act: () => Tools.pop_view('UnionYZXBAlert') }
  }
}
