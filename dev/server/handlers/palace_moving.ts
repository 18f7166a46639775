import { is_listed } from '#palace/state/busy'
import { seats_moved } from '#palace/state/moving'
import { is_child, type Person } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import type { Handlers } from '../define'
import { free_seats, household, palace_row } from '../household'

export const handlers: Handlers = {
  CS_YXD_YIXI({ ids, type, palace_id }, { player, now }) {
    const home = household(player)
    const kind = seats_moved(type)
    const to = Number(palace_id)
    const wanted = String(ids).split('|')
    const people: Person[] = kind === SEATS.child ? home.children : home.consorts
    const movers = people.filter((who) => wanted.includes(who.id) && is_listed(who) && who.palace_id !== to)
    const about = { type: Number(type), palace_id: to }
    if (!palace_row(to) || movers.length !== wanted.length) return { state: 1 }
    if (movers.some((who) => is_child(who) && Math.max(who.res, who.hei_res, who.heishi_appoint_res) > now))
      return { state: 4 }
    if (movers.some((who) => who.is_associated[0])) return { state: 6 }
    if (movers.some((who) => who.hy_state)) return { state: 7 }
    if (movers.length > free_seats(home, kind, to)) return { state: 0, ...about }
    for (const who of movers) who.palace_id = to
    return { state: 9, ...about, id: wanted.map(Number) }
  },
}
