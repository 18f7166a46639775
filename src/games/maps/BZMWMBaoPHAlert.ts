/*
 * Describes two tabs of one ranking window, players and guilds, both asked with CS_MIBAOCBT_PH and
 * told apart by type. The two kinds of row differ in shape, so score and badge are picked by the
 * field that a row has.
 */
import type { Replies } from '#core/names/messages'
import type { MapFighter } from '#core/names/messages/games'
import type { RealmPlace } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { own_place } from '#guild/common/own_place'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

type Place = MapFighter | RealmPlace
type Reply = Replies['SC_MIBAOCBT_PH']

const PLACES = 50

const score = (place: Place): number => ('damage' in place ? place.damage : place.max_damage)

/** Who has hit the toad hardest, and the guilds by what their members have dealt. */
export class BZMWMBaoPHAlert extends RankAlert<Place, undefined, Reply> {
  static override readonly S_NAME = 'BZMWMBaoPHAlert'

  protected readonly title = Lang.map_rank

  /**
   * The replies stand in the order of the tabs: type 0 first, then type 1. For players the values
   * of own_place are spread first, so an own in the reply takes precedence over one found from the
   * list.
   */
  protected tabs([players, guilds]: readonly (Reply | undefined)[]): RankTab<Place>[] {
    const ask = (type: number) => ({ t: OZ_NETS.CS_MIBAOCBT_PH, type })
    return [
      {
        txt: Lang.mbcbt10[0],
        rows: players?.list,
        ...own_place(players?.list),
        ...(players?.own && { own: players.own }),
        places: PLACES,
        heads: Lang.map_best,
        score,
        ask: ask(0),
      },
      {
        txt: Lang.mbcbt10[1],
        rows: guilds?.list,
        own: guilds?.own,
        places: PLACES,
        heads: [...Lang.mjsf12.slice(0, 2), Lang.map_best],
        score,
        // A place without a logo gets badge 1.
        look: (place) => ({ badge: 'logo' in place ? place.logo : 1 }),
        ask: ask(1),
      },
    ]
  }
}
