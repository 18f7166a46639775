/*
 * Shows what a pool holds, in sections for heroes, single prizes and the rest. The prizes still
 * open come from the pool, and single ones already won are added behind them so that they stay on
 * show. For one activity the single prizes also hang as lanterns above this text.
 */
import { PoolAlert, type PoolPrize, type PoolSection } from '#activity/common/PoolAlert'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { sure_odds, total_rate } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import type { Explanation } from '#ui/alerts/GeneralExplainAlert'
import { line_of } from '../state/blood/lines'
import { type BloodPrize, draw_terms, is_hero, open_prizes, prizes_of } from '../state/blood/prizes'
import { Acty99DenghuiRender, type LanternPrize } from './Acty99DenghuiRender'

/** Whose single prizes hang from lanterns. */
const LANTERNS = 99

export interface BloodPool {
  act_id: Id
  pool_type: number
  /** Rows of single prizes that she has. */
  get_award: readonly number[]
}

/** What a pool of the blood lines holds. */
export class Acty75SHMing<P extends BloodPool = BloodPool> extends PoolAlert<P> {
  static override readonly S_NAME: string = 'Acty75SHMing'

  protected readonly title: string = Lang.blood_pool

  /** Lanterns hang above all else. */
  protected override get explained(): Explanation {
    const { title, textFlow = [] } = super.explained
    const { act_id, get_award: won } = this.adata
    const singles = this.all.filter(({ once }) => once)
    // Any other activity keeps the inherited text, and so does a plain string, to which no list
    // could be added in front.
    if (Number(act_id) !== LANTERNS || typeof textFlow === 'string') return super.explained
    // Each different rate is one level, the rarest first: rates of 5, 20, 20 and 100 give the
    // levels 1, 2, 2 and 3.
    const rates = [...new Set(singles.map(({ rate }) => rate))].sort((a, b) => a - b)
    const rows = singles.map(
      (thing): LanternPrize => ({
        thing,
        lv: rates.indexOf(thing.rate) + 1,
        have: won.includes(thing.row),
      }),
    )
    const lanterns = { type2: 'list', renderer: Acty99DenghuiRender, columns: 4, rows } as const
    return { title, textFlow: [{ type2: 'title', text: Lang.blood_lanterns }, lanterns, ...textFlow] }
  }

  protected sections(): PoolSection[] {
    const { get_award: won } = this.adata
    // Taken from all prizes and not from the open ones, since these depend on what she has won.
    const won_ones = this.all.filter(({ row, once }) => once && won.includes(row))
    const things = [...this.pool(), ...won_ones]
    const shown = (wanted: (prize: BloodPrize) => boolean): PoolPrize[] =>
      things.filter(wanted).map((prize) => ({ thing: prize, rate: prize.rate, won: won_ones.includes(prize) }))
    // The third section takes what is neither a hero nor a single prize, so every prize has a
    // place. A hero that comes only once would stand in both of the first two.
    return [
      { title: Lang.blood_pool_heroes, text: this.sure_text, prizes: shown(is_hero) },
      { title: Lang.blood_pool_once, text: Lang.znq_lq_sm_tip, prizes: shown(({ once }) => once) },
      { title: Lang.acty7510, prizes: shown((prize) => !prize.once && !is_hero(prize)) },
    ]
  }

  /** Heroes come more often than their chances say, since one is sure now and then. */
  private get sure_text(): string {
    const { act_id, pool_type } = this.adata
    const { every } = draw_terms(act_id, pool_type)
    const pool = this.pool()
    // The plain chance is the heroes' share of the open pool: 10 out of a total of 1000 is 0.01.
    // With the number of draws after which one is sure, sure_odds turns it into the chance shown,
    // so 0.0123 reads as 1.23.
    const odds = sure_odds(total_rate(pool.filter(is_hero)) / total_rate(pool), every)
    return Tools.format(Lang.blood_pool_sure, every, (100 * odds).toFixed(2))
  }

  protected pool(): BloodPrize[] {
    const { act_id, get_award: won } = this.adata
    // The hero selected for the activity and the prizes already won both decide what is open, so
    // the chances above change with them.
    return open_prizes(this.all, { hero: line_of(act_id).acty_of(act_id).selectHero, won })
  }

  private get all(): BloodPrize[] {
    return prizes_of(this.adata.act_id, this.adata.pool_type)
  }
}
