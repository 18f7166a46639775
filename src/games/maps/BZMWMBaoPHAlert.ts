import type { Replies } from '#core/names/messages'
import type { RealmPlace } from '#core/names/messages/guild'
import type { Ranked } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

type Place = Ranked | RealmPlace
type Reply = Replies['SC_MIBAOCBT_PH']

const PLACES = 50

/** Who has hit the toad hardest, and the guilds by what their members have dealt. */
export class BZMWMBaoPHAlert extends RankAlert<Place, undefined, Reply> {
  static override readonly S_NAME = 'BZMWMBaoPHAlert'

  protected readonly title = Lang.map_rank

  protected tabs([players, guilds]: readonly (Reply | undefined)[]): RankTab<Place>[] {
    const ask = (type: number) => ({ t: OZ_NETS.CS_MIBAOCBT_PH, type })
    return [
      {
        txt: Lang.mbcbt10[0],
        rows: players?.list,
        own: players?.own,
        places: PLACES,
        heads: Lang.map_best,
        ask: ask(0),
      },
      {
        txt: Lang.mbcbt10[1],
        rows: guilds?.list,
        own: guilds?.own,
        places: PLACES,
        heads: [...Lang.mjsf12.slice(0, 2), Lang.map_best],
        score: (place) => ('damage' in place ? place.damage : place.point),
        look: (place) => ({ badge: 'logo' in place ? place.logo : 1 }),
        ask: ask(1),
      },
    ]
  }
}
