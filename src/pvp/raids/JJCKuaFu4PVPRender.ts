/*
 * Turns a rival into an opponent's card for the duels and supplies the steps of a challenge: the
 * refusal, the lock on the list and the challenge itself. RivalRender holds the flow between them.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Opponent, RivalRender } from '#pvp/common/RivalRender'
import type { GodRival } from '#pvp/state/arena/raid_season'

/** Somebody whose gods hers may meet. */
export class JJCKuaFu4PVPRender extends RivalRender<GodRival> {
  static override readonly S_NAME = 'JJCKuaFu4PVPRender'

  protected look(rival: GodRival): Opponent {
    const gods = Object.values(rival.gods)
    // Gods with hp of 40, 0 and 0 make one standing out of three.
    const standing = gods.filter(({ hp }) => hp > 0).length
    return {
      ...rival,
      flag: Tools.format(Lang.season_multiplier, rival.bx_level),
      beaten: !!rival.state,
      note: Tools.format(Lang.raid_gods, standing, gods.length),
    }
  }

  protected refusal(): string | undefined {
    return retrv('JingJiProxy').god_refusal
  }

  protected hold(): void {
    // Reaches fresh_cview of the raid screen, which stops taps on the other cards until "free"
    // arrives.
    Tools.fresh_view('hold', 'JJCKuaFu4PVEScreen')
  }

  protected challenge(rival: GodRival): void {
    retrv('JingJiProxy').challenge_gods(rival)
  }
}
