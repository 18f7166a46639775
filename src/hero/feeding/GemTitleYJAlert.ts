/*
 * Works out what to feed so that a title reaches a level in one go, and builds the request for it.
 * The constructor reads the standing of the hero in training, with NO_TITLE as the fallback. Both
 * the price shown and the items sent come from meal, so they agree while stock and experience stay
 * the same.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, type Owned, silver, sum } from '#core/growth/cost'
import { cost_of, type Feeding, gain, type Portion, pick } from '#core/growth/curve'
import type { Reach } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { QuickFeedAlert } from '#hero/common/QuickFeedAlert'
import { NO_TITLE, TITLE_PRICE, title_advance, title_cap, title_curve, title_feeds } from '#hero/state/gear/fed_lines'
import type { LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

/** How far the one key raises the title of the hero who is trained. */
export class GemTitleYJAlert extends QuickFeedAlert<LevelChoice & { mid: number; exp: number; jinjie: number }> {
  static override readonly S_NAME = 'GemTitleYJAlert'

  constructor() {
    const { gem_title, mid = 0 } = retrv('HeroProxy').get_chero_info() ?? {}
    const { level, exp, jinjie } = gem_title ?? NO_TITLE
    super({ mid, level, exp, jinjie, c_max: title_cap(jinjie) })
  }

  protected override line(): Feeding {
    return { curve: title_curve(), feeds: title_feeds(), exp: this.adata.exp }
  }

  /** What the next rank asks for is fed only where nothing else is left. */
  private meal(level: number): Portion[] {
    const { curve, feeds, exp } = this.line()
    const need = curve.total(level) - exp
    const reserved = title_advance(this.adata.jinjie)
    // What the advance asks for is held back, never below zero: 20 owned with 5 reserved leave 15
    // to feed, and 3 owned leave none.
    const spare: Owned = (thing) =>
      Math.max(0, in_stock(thing) - (reserved.find(({ id }) => id === thing.id)?.num ?? 0))
    const spared = pick(need, feeds, true, spare)
    // When the spare things fall short of the need, the choice is made afresh from the whole
    // stock, not topped up.
    return gain(spared) < need ? pick(need, feeds, true) : spared
  }

  protected override get_sj_items(level: number): Reach {
    const meal = this.meal(level)
    // The level follows from the points really gained, so it can differ from the one asked for;
    // silver is charged on those points too.
    const reached = title_curve().level_of(this.adata.exp + gain(meal))
    return { level: reached, cost: sum(cost_of(meal), [silver(gain(meal) * TITLE_PRICE)]) }
  }

  protected override request(level: number): Request {
    retrv('HeroProxy').gem_title_yj = true
    const items = JSON.stringify(this.meal(level).map(({ id, num }) => ({ item_id: id, num })))
    return { t: OZ_NETS.CS_GEM_TITLE_SJ, mid: this.adata.mid, items }
  }
}
