/*
 * Binds the shared ranking screen to the day_and_night season with its own texts, rules and
 * background. It names JJCKuaFu3RankAlert as its ranking, and its next step leads on to the hall
 * of the same season.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { season_view } from '../common/season_view'
import { type NextStep, XLPHScreen } from '../common/XLPHScreen'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu3PHScreen extends season_view(XLPHScreen, arena_act.day_and_night) {
  static override readonly S_NAME = 'JJCKuaFu3PHScreen'

  protected override readonly ranking = 'JJCKuaFu3RankAlert'
  protected override readonly rules = 'dayandnight_rank'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'

  protected override words = () => ({
    title: Lang.kfjjc665,
    status: Lang.xscb10,
    tip: Lang.kfjjc664,
    way_up: Lang.kfjjc666,
  })

  /**
   * The scene changes only when act is called, not when the step is built.
   */
  protected override after(): NextStep {
    return { label: Lang.season_hall, act: () => Tools.scene_change('JJCKuaFu3ShowScreen') }
  }
}
