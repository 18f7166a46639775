/*
 * Moves a group of her consorts, or of her children, to another palace in one request. The whole
 * group is checked before the first palace_id is written, so a refusal leaves everybody where they
 * were.
 */
import { is_listed } from '#palace/state/busy'
import { seats_moved } from '#palace/state/moving'
import { moving } from '#palace/state/outcomes'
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
    // The counts differ when an id is unknown, not listed or already in that palace. A repeated id
    // fails too: '12|12' makes two wanted but one mover.
    if (!palace_row(to) || movers.length !== wanted.length) return { state: moving.bad }
    // A child is engaged while the latest of its three times is still ahead of now.
    if (movers.some((who) => is_child(who) && Math.max(who.res, who.hei_res, who.heishi_appoint_res) > now))
      return { state: moving.engaged }
    if (movers.some((who) => who.is_associated[0])) return { state: moving.linked }
    if (movers.some((who) => who.hy_state)) return { state: moving.in_district }
    // Needs seats for the whole group, so nobody is moved when only some would fit.
    if (movers.length > free_seats(home, kind, to)) return { state: moving.no_seat, ...about }
    for (const who of movers) who.palace_id = to
    return { state: moving.done, ...about, id: wanted.map(Number) }
  },
}
