/*
 * Draws one rival of the season's list and carries a challenge from the row to the proxy, with a
 * reason to refuse it and a lock on the panel.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Opponent, RivalRender } from '#pvp/common/RivalRender'
import { rival_suit } from '#pvp/common/rival_suit'
import { is_masked, type Rival } from '#pvp/state/rivals'
import { SEASON_HERO, SEASON_RIVALS } from '../state/season_rules'

export class PickStarJingJiRender extends RivalRender<Rival> {
  static override readonly S_NAME = 'PickStarJingJiRender'

  protected look(rival: Rival): Opponent {
    return {
      ...rival,
      suit: rival_suit(rival),
      flag: Tools.format(Lang.season_multiplier, rival.bx_level),
      beaten: !!rival.state,
      masked: is_masked(rival, SEASON_RIVALS),
    }
  }

  /**
   * Battles are checked first: with none left and SEASON_HERO missing, the answer is kfjjc327.
   */
  protected refusal(): string | undefined {
    if (!retrv('PickStarProxy').battles_left) return Lang.kfjjc327
    return retrv('HeroProxy').get_hero_by_mid(SEASON_HERO) ? undefined : Lang.starjj11
  }

  /**
   * The news reaches PickStarJingJiUI.fresh_cview, which turns touchChildren off for the whole
   * panel.
   */
  protected hold(): void {
    Tools.fresh_view({ type: 'touch', touch: false }, 'PickStarJingJiUI')
  }

  protected challenge(rival: Rival): void {
    retrv('PickStarProxy').challenge(rival)
  }
}
