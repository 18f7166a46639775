/*
 * Turns the answer to a repeated fight into a list of runs, each with the common awards and those
 * that her heroes brought. A closing sum is added when there is something to add up. The nested
 * run function is called through runs_of for the single fights and reads their awards by place.
 */
import { hero_name } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { amount_text } from '#ui/cells/amounts'
import type { Run } from '#ui/fights/RunRender'
import { type Runs, RunsAlert, runs_of } from '#ui/fights/RunsAlert'
import type { RealmSweep } from '../state/realm/Realm'
import { heroes_of } from '../state/realm/rules'

/** Her best fight against a boss of the realm has been repeated, and her heroes have brought more. */
export class UnionMJSDAlert extends RunsAlert<RealmSweep> {
  static override readonly S_NAME = 'UnionMJSDAlert'

  protected result({ stage_id, damage, cishu, awards_show = [], awards_show_extra, together }: RealmSweep): Runs {
    const run = (place: number): Run => {
      const extra = awards_show_extra?.[place] ?? []
      // The extra awards are divided by sc_id, so each hero of the stage has a group, even an
      // empty one. Heroes with an empty group are also named in a line of the run.
      const heroes = heroes_of(stage_id).map((hero) => ({
        name: hero_name(hero),
        awards: extra.filter(({ sc_id }) => sc_id === hero),
      }))
      const asleep = heroes.filter(({ awards }) => !awards.length)
      return {
        title: Tools.format(Lang.jgsl02, place + 1),
        lines: [`${Lang.jgsl03} ${amount_text(damage)}`, ...asleep.map(({ name }) => Tools.format(Lang.mjsf14, name))],
        groups: [
          { caption: Lang.mjsf17, awards: awards_show[place] ?? [] },
          ...heroes.map(({ name, awards }) => ({ caption: Tools.format(Lang.mjsf13, name), awards })),
        ],
      }
    }
    // Every run repeats the same damage, so the sum is a product: 50,000 in 3 runs gives 150,000.
    const sum: Run = {
      title: Lang.sweep_total,
      lines: [`${Lang.jgsl03} ${amount_text(damage * cishu)}`],
      groups: [{ caption: Lang.mjsf17, awards: together }],
      total: true,
    }
    return { title: Lang.jgsl01, runs: [...runs_of(cishu, run), ...(together.length ? [sum] : [])] }
  }
}
