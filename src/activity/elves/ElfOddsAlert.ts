/*
 * Lists the prizes of one pool in two sections, the great ones and the others, and states the odds
 * of a great one in the first. Both sections filter the same rows by is_great, so a row stands in
 * exactly one of them.
 */
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { sure_odds, total_rate } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { PoolAlert, type PoolPrize, type PoolSection } from '../common/PoolAlert'
import { is_great, pity_of, prizes_of } from '../state/elves/rules'

/** What a pool of spirits holds. */
export class ElfOddsAlert extends PoolAlert<{ run: number; pool: number }> {
  static override readonly S_NAME = 'ElfOddsAlert'

  protected readonly title = Lang.wish_odds

  protected sections(): PoolSection[] {
    const rows = this.pool()
    const great = rows.filter(is_great)
    const every = pity_of(rows)
    // Rates are weights, not percentages: great rows of 2 in a total of 80 give a share of 0.025.
    const odds = sure_odds(total_rate(great) / total_rate(rows), every)
    // A row without an award is not listed, though its rate still counts in the totals above.
    const shown = (list: typeof rows): PoolPrize[] =>
      list.flatMap(({ award, rate }) => (award ? { thing: awards.get_cost(award), rate } : []))
    return [
      {
        title: Lang.elf_great,
        text: odds ? Tools.format(Lang.build_sure, every, (100 * odds).toFixed(2)) : '',
        prizes: shown(great),
      },
      { title: Lang.build_others, text: Lang.elf_food, prizes: shown(rows.filter((row) => !is_great(row))) },
    ]
  }

  protected pool() {
    return prizes_of(this.adata.run, this.adata.pool)
  }
}
