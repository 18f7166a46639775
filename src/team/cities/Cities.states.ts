/*
 * Sets up the city screens and popups in fixed situations, each under a name. `prepare` writes
 * buildings and items straight into the player's data on the development server, `look` closes the
 * opening popup and taps its way to the wanted view, and `unit` finds a building to open a popup
 * with. The state `other` goes without `prepare` and loads a resident's map instead.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { finds } from '#dev/server/finds'
import { give } from '#dev/server/give'
import { residents } from '#dev/server/others'
import { rows } from '#dev/server/rows'
import type { States } from '#engine/skin/States'
import { buildings_of, CITIES, FLOWER_CITY } from '../state/cities/rules'
import { units_of } from '../state/cities/units'

const who = 'act540'

/** She has built on two maps. */
function prepare(visit: Visit): void {
  const own = finds(visit.player).cities
  // Places count from 0, and each fourth one stays a free lot: 3, 7 and so on. Place 0 gets level
  // 1 and place 4 level 5; in the flower city place 0 also bears flower 89331 and place 4 flower
  // 89335.
  for (const map of rows('CITYMAP').filter(({ id }) => id === 1 || id === FLOWER_CITY))
    own[map.id] = Object.fromEntries(
      buildings_of(map).flatMap((id, place) =>
        place % 4 === 3 ? [] : [[id, { level: 1 + place, ...(map.id === FLOWER_CITY && { flower: 89_331 + place }) }]],
      ),
    )
  give(
    visit,
    [1145, 1146, 1147, 1148, 1149, 1150, 89_331, 89_335].map((id) => item(id, id === 1145 ? 99_999 : 9999)),
  )
}

/** Who builds together is shown once. */
const look =
  (...taps: string[]) =>
  async (game: Game): Promise<void> => {
    // This popup opens on a first visit and would lie over whatever is tapped next.
    Tools.close_pop('Acty533Server')
    await game.settle()
    await game.tap(...taps)
    await game.settle(1000)
  }

/**
 * Gives back a function, so the tables and HeroProxy are read when it is called and not while this
 * module loads, when they may still be empty.
 */
const unit = (map_id: number, place: number) => () => {
  const map = ApiTool.getAPINode('CITYMAP', { id: map_id })
  const found = map && units_of(map, retrv('HeroProxy').city_data[map_id])[place]
  // A wrong place fails here with a clear message rather than later inside the popup.
  if (!found) throw new Error('There is no such building')
  return found
}

const shown = { who, prepare }

export const states: States = {
  flowers: member('Acty540Screen', { ...shown, walk: look() }),
  spring: member('Acty540Screen', { ...shown, walk: look('春水城') }),
  near: member('Acty540Screen', { ...shown, walk: look('春水城', 'scale_b') }),
  locked: member('Acty540Screen', { ...shown, walk: look('金秋城') }),
  building: member('Acty540BuildUpAlert', { ...shown, param: unit(1, 2) }),
  planting: member('Acty540BuildUpAlert', { ...shown, param: unit(FLOWER_CITY, 0) }),
  all_flowers: member('Acty540HHAlert', shown),
  exchange: member('Acty540DHView', shown),
  prosperity: member('Acty540FRDAlert', { ...shown, param: { map_id: 1 } }),
  other: member('Acty540OtherMapAlert', {
    who,
    // The popup reads the name from to_data and the buildings from the proxy, so both are fetched
    // first, and settle gives the answer time to arrive. The popup itself takes no parameter,
    // hence the undefined.
    async param(game) {
      const [host] = residents(game.server.world)
      retrv('Acty533Proxy').to_data = { user_id: host?.user_id ?? 0, name: host?.name ?? '' }
      Tools.cs_data({ t: OZ_NETS.CS_ZC_OTHER_MAP, act_id: CITIES, other_user_id: host?.user_id ?? 0 })
      await game.settle()
      return undefined
    },
  }),
}
