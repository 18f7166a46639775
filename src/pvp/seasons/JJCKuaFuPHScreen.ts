/*
 * Binds the shared ranking screen to the palaces season with its own texts, rules and background.
 * It names JJCKuaFuRankAlert as its ranking, and its next step leads on to the hall of the same
 * season.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { season_view } from '../common/season_view'
import { type NextStep, XLPHScreen } from '../common/XLPHScreen'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFuPHScreen extends season_view(XLPHScreen, arena_act.palaces) {
  static override readonly S_NAME = 'JJCKuaFuPHScreen'

  protected override readonly ranking = 'JJCKuaFuRankAlert'
  protected override readonly rules = 'gonghui_jjc_rank'
  protected override readonly ground = 'scene-palace_jpg'

  protected override words = () => ({
    title: Lang.kfjjcsl07,
    status: Lang.kfjjcsl09,
    tip: Lang.kfjjcsl06,
    way_up: Lang.kfjjcsl10,
  })

  /**
   * The hall opened here must be that of the palaces, as the button's label is the same for every
   * season.
   */
  protected override after(): NextStep {
    return { label: Lang.season_hall, act: () => Tools.scene_change('JJCKuaFuShowScreen') }
  }
}
