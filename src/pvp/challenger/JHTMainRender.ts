/*
 * Turns a rival's record into the card that RivalRender draws, and hands a challenge on to
 * JingJiProxy.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Opponent, RivalRender } from '#pvp/common/RivalRender'
import { CHALLENGER_RIVALS } from '#pvp/state/challenger_rules'
import { is_masked, type Rival } from '#pvp/state/rivals'

export class JHTMainRender extends RivalRender<Rival> {
  static override readonly S_NAME = 'JHTMainRender'

  protected look(rival: Rival): Opponent {
    return {
      ...rival,
      flag: Tools.format(Lang.season_multiplier, rival.bx_level),
      beaten: !!rival.state,
      masked: is_masked(rival, CHALLENGER_RIVALS),
    }
  }

  protected refusal(): string | undefined {
    return retrv('JingJiProxy').duel_refusal
  }

  /**
   * JHTMainScreen answers "hold" in fresh_cview by closing the whole list to touches, so that no
   * second rival can be chosen meanwhile.
   */
  protected hold(): void {
    Tools.fresh_view('hold', 'JHTMainScreen')
  }

  protected challenge({ to_id }: Rival): void {
    retrv('JingJiProxy').challenge_rival(to_id)
  }
}
