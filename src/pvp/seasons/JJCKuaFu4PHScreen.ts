import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { season_needs, season_params } from '../common/season_tabs'
import { type NextStep, XLPHScreen } from '../common/XLPHScreen'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4PHScreen extends XLPHScreen {
  static override readonly S_NAME = 'JJCKuaFu4PHScreen'
  static override readonly oz_support = () => season_needs(arena_act.raids)
  static override readonly oz_params = season_params(arena_act.raids)

  protected override readonly actid = arena_act.raids
  protected override readonly ranking = 'JJCKuaFu4RankAlert'
  protected override readonly rules = 'counter_insurgency_rank'
  protected override readonly ground = 'scene-camp_jpg?time:dusk'

  protected override words = () => ({
    title: Lang.xlph044,
    status: Lang.jjckf4hs11,
    tip: Lang.xlph09,
    way_up: Lang.xlph10,
  })

  protected override after(): NextStep {
    return { label: Lang.season_hall, act: () => Tools.scene_change('JJCKuaFu4ShowScreen') }
  }
}
