import { Avatar } from '#ui/clothes/Avatar'
import { season_asks } from '../state/season_asks'

// biome-ignore lint/suspicious/noExplicitAny: a mixin takes any constructor
type SeasonBase = (abstract new (...param: any[]) => object) & { readonly NEEDS?: readonly string[] }

/**
 * The same view for one season or event: `actid` is its act, and its rankings are there before the view opens, with what
 * `NEEDS` names. The act of an event that has several editions is a function.
 */
export function season_view<Base extends SeasonBase>(base: Base, act: number | (() => number)): Base {
  const act_id = typeof act === 'number' ? () => act : act
  abstract class SeasonView extends (base as SeasonBase) {
    static oz_support(): readonly string[] {
      const rankings = season_asks(act_id()).rankings.map(({ t }) => `data.${t}`)
      // biome-ignore lint/complexity/noThisInStatic: a subclass may need more
      return [...Avatar.NEEDS, ...(this.NEEDS ?? []), ...rankings]
    }

    static get oz_params() {
      return Object.fromEntries(season_asks(act_id()).rankings.map(({ t, ...fields }) => [t, fields]))
    }

    readonly actid = act_id()
  }
  return SeasonView as never
}
