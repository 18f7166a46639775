/*
 * Shows three rankings in tabs: members by damage, guilds by damage, and members by what they gave
 * to the pot. Each tab carries the request that fetches its list, and `tabs` takes the answers in
 * the same order, any of which may be undefined.
 */
import type { RealmPlace, SugarPlace, TrialPlace } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_guild, own_place } from '../common/own_place'

type Place = TrialPlace | RealmPlace | SugarPlace

/**
 * Cuts only the rows shown: `own_guild` is given the whole answer, so a guild in place 14 is not
 * lost to it.
 */
const GUILDS = 10

/** This week's fights against the puppet by members and by guilds, and who has filled the sugar pot. */
export class UnionPPBFPH extends RankAlert<Place, undefined, readonly Place[]> {
  static override readonly S_NAME = 'UnionPPBFPH'
  /** The answer about the pot names members by their ids only. */
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_UNION_MLIST}`]
  protected readonly title = Lang.puppet_tools[4]

  protected tabs([members, guilds, sugar]: readonly (readonly Place[] | undefined)[]): RankTab<Place>[] {
    // Places with `donate` are scored by it, the others by damage.
    const score = (place: Place) => ('donate' in place ? place.donate : place.damage)
    return [
      {
        txt: Lang.puppet_week_tabs[0],
        rows: members,
        heads: Lang.uniontrail13[2],
        ...own_place(members),
        score,
        look: (place) => ('cishu' in place ? { note: `${Lang.uniontrail34[0]}${place.cishu}` } : {}),
        ask: { t: OZ_NETS.CS_UNIONPP_XQING },
      },
      {
        txt: Lang.puppet_week_tabs[1],
        rows: guilds?.slice(0, GUILDS),
        ...own_guild(guilds),
        score,
        guilds: true,
        heads: Lang.uniontrail13[2],
        // Places without a logo get badge 1.
        look: (place) => ({ badge: 'logo' in place ? place.logo : 1 }),
        ask: { t: OZ_NETS.CS_UNIONPP_GHRANK },
      },
      { txt: Lang.sugar_ranks, rows: sugar, ...own_place(sugar), score, ask: { t: OZ_NETS.CS_UNIONTL_SUGAR_PH } },
    ]
  }
}
