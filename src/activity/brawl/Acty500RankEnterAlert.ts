/*
 * Fills the common XLPHScreen with the brawl's texts, rules and background, and names
 * Acty500RankAlert as the ranking that it leads to. The act_id is passed as a function, so
 * season_view need not read it at load.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { season_view } from '#pvp/common/season_view'
import { type NextStep, shop_step, XLPHScreen } from '#pvp/common/XLPHScreen'

const act_id = (): number => retrv('JingJiProxy').kfld_act_id

/** The rankings of the brawl with their podium. Its main answer brings them. */
export class Acty500RankEnterAlert extends season_view(XLPHScreen, act_id) {
  static override readonly S_NAME = 'Acty500RankEnterAlert'

  protected override readonly ranking = 'Acty500RankAlert'
  protected override readonly rules = 'kfld_rank'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'

  protected override words = () => ({
    title: Tools.format(Lang.xlph04, Lang.kfld01),
    status: Lang.xscb10,
    tip: Lang.ycfs09,
    way_up: Tools.format(Lang.xlph02, Lang.kfld01),
  })

  /**
   * The step that follows is the shop of the same act_id that this view shows.
   */
  protected override after(): NextStep {
    return shop_step(this.actid)
  }
}
