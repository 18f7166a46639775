/*
 * Lists the prizes of one pool in two sections, the great ones and the rest, and tells how often a
 * great one really comes. Sections, odds and text all start from the `rows` getter, which looks up
 * the edition and pool that the opener passed in.
 */
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { sure_odds, total_rate, type Weighted } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { PoolAlert, type PoolPrize, type PoolSection } from '../common/PoolAlert'
import { is_great, PITY, prizes_of } from '../state/building/rules'

/** What a pool of the tower holds. */
export class BuildPoolAlert extends PoolAlert<{ edition: number; pool: number }> {
  static override readonly S_NAME = 'BuildPoolAlert'

  protected readonly title = Lang.wish_odds

  protected sections(): PoolSection[] {
    // Called once with true and once with false, so each row stands in one section and never in
    // both.
    const shown = (great: boolean): PoolPrize[] =>
      this.rows
        .filter((row) => is_great(row) === great)
        .map((row) => ({
          thing: awards.get_cost(row.awards),
          rate: row.rate,
        }))
    return [
      { title: Lang.build_heroes, text: this.sure_text, prizes: shown(true) },
      { title: Lang.build_others, prizes: shown(false) },
    ]
  }

  protected pool(): readonly Weighted[] {
    return this.rows
  }

  private get rows() {
    return prizes_of(this.adata.edition, this.adata.pool)
  }

  /** They come more often than their chances say, since one is sure now and then. */
  private get sure_text(): string {
    // The quotient is the bare chance of one draw: great rates of 2 in a total of 100 give 0.02.
    // sure_odds then takes PITY into account. The result is a fraction, so 0.025 is written as
    // 2.50.
    const odds = sure_odds(total_rate(this.rows.filter(is_great)) / total_rate(this.rows), PITY)
    return Tools.format(Lang.build_sure, PITY, (100 * odds).toFixed(2))
  }
}
