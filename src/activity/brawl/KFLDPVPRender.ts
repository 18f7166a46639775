/*
 * Adapts an opponent of the brawl to the common RivalRender: what the row shows, why a challenge
 * is refused, and how it starts. It reaches the scene through Tools.fresh_view alone.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Opponent, RivalRender } from '#pvp/common/RivalRender'
import type { BrawlRival } from '#pvp/state/arena/brawl'
import { BRAWL_RIVALS } from '#pvp/state/brawl_rules'
import { is_masked } from '#pvp/state/rivals'

/** Somebody whose two heroes hers may meet. */
export class KFLDPVPRender extends RivalRender<BrawlRival> {
  static override readonly S_NAME = 'KFLDPVPRender'

  protected look(rival: BrawlRival): Opponent {
    return {
      ...rival,
      flag: Tools.format(Lang.season_multiplier, rival.bx_level),
      beaten: rival.state <= 0,
      masked: is_masked(rival, BRAWL_RIVALS),
      note: rival.left.map((share) => `${Math.ceil(share)}%`).join(' / '),
    }
  }

  protected refusal(): string | undefined {
    return retrv('JingJiProxy').brawl_refusal()
  }

  /**
   * Locks the list until a refresh without "hold", such as the one that challenge sends.
   */
  protected hold(): void {
    Tools.fresh_view('hold', 'ActyKFLDScreen')
  }

  protected challenge(rival: BrawlRival): void {
    retrv('JingJiProxy').fight_brawl(rival)
    // She may leave the battle without a result.
    Tools.fresh_view(undefined, 'ActyKFLDScreen')
  }
}
