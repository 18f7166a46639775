import { NO_SEAT, type Seat } from '#pvp/state/palace_rules'
import type { Visit } from '../server/define'
import { handlers, held } from '../server/handlers/palaces'
import { contender, season_of, take_seat } from '../server/palaces'

/** For pictures and tests: she knows the season, and has so many points and that seat. */
export const in_palaces =
  (seat: Seat = NO_SEAT, points = 0) =>
  (visit: Visit): void => {
    const run = held(visit)
    if (!run) throw new Error('The season of the palaces does not run')
    const season = season_of(visit, run)
    Object.assign(contender(season, visit.player), { greeted: true, points, since: visit.now })
    // What is behind her has been paid.
    handlers.CS_KFJJC_MAIN?.({}, visit)
    if (seat[0]) take_seat(visit.world, season, visit.player, seat, visit.now)
  }
