import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { season_needs, season_params } from '#pvp/common/season_tabs'
import type { NextStep } from '#pvp/common/XLPHScreen'
import { GUIDE_NEEDS } from '../common/war_guide'
import { UnionPVPRankScreen } from '../standing/UnionPVPRankScreen'
import { guild_war } from '../state/seasons/wars'

/** The podium of the contest. After its end her awards are still there. */
export class UnionJingJiPHScreen extends UnionPVPRankScreen {
  static override readonly S_NAME = 'UnionJingJiPHScreen'
  static override readonly oz_support = () => [...GUIDE_NEEDS, ...season_needs(guild_war.jzjj)]
  static override get oz_params() {
    return season_params(guild_war.jzjj)
  }

  protected override readonly actid = guild_war.jzjj

  protected override readonly ranking: ViewName = 'UnionJingJiRankAlert'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'

  protected override after(): NextStep {
    return { label: Lang.unionjj39, act: () => Tools.pop_view('UnionYZXBAlert') }
  }
}
