import { get_hero } from '#core/battle/lookup'
import type { Replies } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { amount_text } from '#ui/cells/amounts'
import type { Run } from '#ui/fights/RunRender'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import { heroes_of } from '../state/realm/rules'

/** Her best fight against a boss of the realm has been repeated, and her heroes have brought more. */
export class UnionMJSDAlert extends RunsAlert<Replies['SC_UNIONMJ_FIGHT_JS']> {
  static override readonly S_NAME = 'UnionMJSDAlert'

  protected result({ stage_id, damage, awards_show = [], awards_show_extra }: Replies['SC_UNIONMJ_FIGHT_JS']): Runs {
    const run = (place: number): Run => {
      const extra = awards_show_extra?.[place] ?? []
      const heroes = heroes_of(stage_id).map((hero) => ({
        name: get_hero(hero)?.hero_name ?? '',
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
    return { title: Lang.jgsl01, runs: awards_show.map((_, place) => run(place)) }
  }
}
