import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { BEASTS } from '#festival/state/beast/rules'
import { SIEGES } from '#festival/state/siege/rules'
import { GUILD_WARS } from '#guild/state/seasons/wars'
import { BOSS_CONTEST } from '#stage/state/bosses/contest_rules'
import { Avatar } from '#ui/clothes/Avatar'
import { arena_act } from '../state/arena_acts'
import { BRAWLS } from '../state/brawl_rules'

/** They ask for all rankings of a season or event. */
const RANKINGS: Readonly<Record<number, Request>> = {
  [arena_act.palaces]: { t: OZ_NETS.CS_KFJJC_RANK },
  [arena_act.day_and_night]: { t: OZ_NETS.CS_KFJJC3_PH },
  ...Object.fromEntries(
    [arena_act.asura, arena_act.raids, arena_act.duels, arena_act.patrols, BOSS_CONTEST, ...SIEGES, ...BEASTS].map(
      (act_id) => [act_id, { t: OZ_NETS.CS_ASURA_PH, act_id }],
    ),
  ),
  ...Object.fromEntries(BRAWLS.map((act_id) => [act_id, { t: OZ_NETS.CS_KFLD_MAIN, act_id }])),
  ...Object.fromEntries([...GUILD_WARS.keys()].map((act_id) => [act_id, { t: OZ_NETS.CS_UNIONPVP_RANK, act_id }])),
}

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
      const { t } = RANKINGS[act_id()] ?? {}
      // biome-ignore lint/complexity/noThisInStatic: a subclass may need more
      return [...Avatar.NEEDS, ...(this.NEEDS ?? []), `data.${t}`]
    }

    static get oz_params() {
      const { t = '', ...fields } = RANKINGS[act_id()] ?? {}
      return { [t]: fields }
    }

    readonly actid = act_id()
  }
  return SeasonView as never
}
