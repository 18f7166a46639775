/*
 * Turns a rival of the lone duel into a card, and leaves refusal and challenge to JingJiProxy and
 * the lock to JJCKuaFu5DXUI.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Opponent, RivalRender } from '../common/RivalRender'
import type { DuelRival } from '../state/arena/duel_trial'
import { TRIAL_RIVALS } from '../state/duel_trial_rules'
import { is_masked } from '../state/rivals'

/** Somebody whose hero hers may meet alone. */
export class DXPVPRender extends RivalRender<DuelRival> {
  static override readonly S_NAME = 'DXPVPRender'

  protected look(rival: DuelRival): Opponent {
    // state is a percentage here, and zero or less means beaten. toFixed rounds it and Number
    // drops idle zeros: 37.456 shows as 37.46% and 50 as 50%.
    return {
      ...rival,
      flag: Tools.format(Lang.season_multiplier, rival.bx_level),
      beaten: rival.state <= 0,
      masked: is_masked(rival, TRIAL_RIVALS),
      note: `${Lang.swjg047}${Number(rival.state.toFixed(2))}%`,
    }
  }

  protected refusal(): string | undefined {
    return retrv('JingJiProxy').lone_refusal()
  }

  protected hold(): void {
    Tools.fresh_view('hold', 'JJCKuaFu5DXUI')
  }

  protected challenge(rival: DuelRival): void {
    retrv('JingJiProxy').duel_alone(rival)
  }
}
