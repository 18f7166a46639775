import { hz_zt } from '#core/names/palace'
import type { PalaceEvent } from '#palace/state/event_lines'
import { full_name, is_child, type Person } from '#palace/state/records'
import type { Handlers, Visit } from '../define'
import { household } from '../household'
import { married, wed } from '../marriages'
import { player_of, residents } from '../others'
import { corner } from '../World'

const PROPOSAL = 3

/** The newest first. It is written when she first has somebody to tell of. */
const log = corner('palace_events', (): { events?: PalaceEvent[]; unread: number } => ({ unread: 0 }))

function about(who: Person, msg_id: number): Omit<PalaceEvent, 'a_id'> {
  const [{ id, meili, avatar }, name] = [who, full_name(who)]
  return { msg_id, id, meili, avatar, name, str: name, ...(!is_child(who) && { mid: who.mid }) }
}

function events_of({ player, world }: Visit): PalaceEvent[] {
  const [own, { children, consorts }] = [log(player), household(player)]
  const grown = children.filter(({ zhuangtai, fenghao }) => zhuangtai === hz_zt.adult && fenghao)
  if (own.events || !grown.length) return own.events ?? []
  const families = residents(world).filter(({ user_id }) => user_id !== player.user_id)
  const proposal = (child: Person, turn: number) => {
    const { user_id: to_id = 0, name: to_name = '' } = families[turn] ?? {}
    return { ...about(child, PROPOSAL), to_id, to_name, pinli: 3 + turn }
  }
  const all = [
    ...grown.slice(0, 2).map(proposal),
    ...married(player)
      .slice(0, 1)
      .map((child) => about(child, 207)),
    ...consorts.slice(0, 4).map((who, turn) => about(who, turn % 2 ? 220 : 218)),
  ]
  own.events = all.map((event, place) => ({ ...event, a_id: all.length - place }))
  own.unread = all.length
  return own.events
}

export const handlers: Handlers = {
  CS_SHIJIAN_INFO(_, visit) {
    events_of(visit)
    return { unread: log(visit.player).unread }
  },

  CS_SHIJIAN_NEW({ page, size }, visit) {
    const [events, end] = [events_of(visit), Number(page) * Number(size)]
    return { list: events.slice(end - Number(size), end), total: events.length }
  },

  CS_SHIJIAN_RED_DEAL(_, { player }) {
    log(player).unread = 0
    return { unread: 0 }
  },

  CS_SHIJIAN_LY_DEAL({ a_id, agree }, visit) {
    const events = events_of(visit)
    const event = events.find((one) => one.a_id === Number(a_id) && one.msg_id === PROPOSAL)
    const child = household(visit.player).children.find(({ id }) => id === event?.id)
    const other = player_of(visit.world, event?.to_id)
    log(visit.player).events = events.filter((one) => one !== event)
    if (!event || !child || !other) return { state: 0 }
    const reply = { state: 1, from_id: other.user_id, zinv_id: Number(child.id) }
    if (!Number(agree)) return reply
    const is_promised = Math.max(child.res, child.hei_res, child.heishi_appoint_res) > visit.now
    if (is_promised || child.is_associated[0] || child.hy_state) return { state: 0 }
    child.pinli = Number(event.pinli)
    wed(visit, child, other, visit.now)
    return { ...reply, hunpei: child.hunpei }
  },
}
