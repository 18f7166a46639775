/*
 * Binds the shared ranking screen to the raids season with its own texts, rules and background. It
 * names JJCKuaFu4RankAlert as its ranking, and its next step leads on to the hall of the same
 * season.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { season_view } from '../common/season_view'
import { type NextStep, XLPHScreen } from '../common/XLPHScreen'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4PHScreen extends season_view(XLPHScreen, arena_act.raids) {
  static override readonly S_NAME = 'JJCKuaFu4PHScreen'

  protected override readonly ranking = 'JJCKuaFu4RankAlert'
  protected override readonly rules = 'counter_insurgency_rank'
  protected override readonly ground = 'scene-camp_jpg?time:dusk'

  protected override words = () => ({
    title: Lang.xlph044,
    status: Lang.jjckf4hs11,
    tip: Lang.xlph09,
    way_up: Lang.xlph10,
  })

  /**
   * The step only holds the way to the hall; nothing moves until act is called.
   */
  protected override after(): NextStep {
    return { label: Lang.season_hall, act: () => Tools.scene_change('JJCKuaFu4ShowScreen') }
  }
}
