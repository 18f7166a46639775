/*
 * Lets players open a pond for a fishing stage, join one by invitation, and invite others. Two
 * records belong together: the shared room in the world and the seat that sit_at_pond notes in the
 * player's own run. Opening and first joining write both, and both are checked beforehand, so that
 * nobody takes a second pond while one is still hers.
 */
import { error_code } from '#core/names/outcomes'
import { type Heroes, is_open } from '#team/state/fishing/rules'
import { pond_invitation, pond_joining, pond_list, pond_opening } from '#team/state/outcomes'
import { act_run, type Held } from '../calendar'
import type { Handlers, Visit } from '../define'
import { portrait } from '../faces'
import { player_of } from '../others'
import { rod_in_use } from '../ponds'
import { forget_invitation, invitations_to } from '../room_invitations'
import { FISHING } from '../room_members'
import { is_full, open_room, owner_of, type Room, room_of, sit_down } from '../rooms'
import { rows } from '../rows'
import type { Player } from '../World'
import { pond_left, sit_at_pond } from './fishing'
import { hero_of, heroes } from './heroes'
import { stars_of } from './six_paths'
import { ask_into, candidates } from './team_rooms'

const ACTS = [FISHING]
const BY_INVITATION = -1

/**
 * Narrows the run to one that is running now; opening and joining both start from it.
 */
const running = (visit: Visit): Held | undefined => {
  const run = act_run(visit, FISHING)
  return run?.running ? run : undefined
}

const pond_of = ({ world, now, player }: Visit): Room | undefined => room_of(world, now, player.user_id, ACTS)

/** What ponds ask of her heroes. */
function heroes_of(player: Player): Heroes {
  const stars = (mid: number, line: number): number => {
    const forms = hero_of(player, { mid })?.csjx ?? {}
    return line ? Number(forms[line]?.star ?? 0) : stars_of(player, mid)
  }
  return {
    stars,
    owns: (mid) => !!hero_of(player, { mid }),
    all_stars: heroes(player).reduce((sum, { mid }) => sum + stars_of(player, mid), 0),
  }
}

/**
 * Translates each result of ask_into into the state that the client is told.
 */
const INVITED = {
  gone: pond_invitation.no_room,
  not_owner: pond_invitation.no_host,
  full: pond_invitation.full,
  absent: pond_invitation.offline,
  busy: pond_invitation.busy,
  young: pond_invitation.low_level,
  again: pond_invitation.too_often,
  asked: pond_invitation.done,
}

export const handlers: Handlers = {
  CS_ZDDY_CREATE_ROOM(ask, visit) {
    const { world, player, now } = visit
    const run = running(visit)
    if (!run) return { state: pond_opening.over }
    if (pond_left(run) || pond_of(visit)) return { state: pond_opening.has_room }
    // The stage must belong to the present opening of the event, so an id from another opening is
    // answered as bad.
    const stage = rows('FISHSTAGE').find(({ id, act_open_id }) => id === Number(ask.stage) && act_open_id === run.id)
    if (!stage) return { state: pond_opening.bad }
    if (!is_open(stage, heroes_of(player))) return { state: pond_opening.locked }
    // A pond never outlasts the run: opened at 1000 for 600 seconds in a run that ends at 1400, it
    // closes at 1400.
    const end_time = Math.min(now + stage.time, run.end)
    const terms = { act_id: FISHING, run: run.id, stage: stage.id, zhaomu: BY_INVITATION, time: now, end_time }
    const room = open_room(world, terms, player.user_id)
    sit_at_pond(run, { room_id: room.id, stage: room.stage, end_time, owner: player.user_id })
    return {
      state: pond_opening.done,
      act_open_id: run.id,
      room_id: room.id,
      stage: room.stage,
      room_end_time: end_time,
    }
  },

  /** Whoever sits there already comes back. */
  CS_ZDDY_JOIN_ROOM({ room_id }, visit) {
    const { world, player, now } = visit
    const run = running(visit)
    if (!run) return { state: pond_joining.over }
    const own = pond_of(visit)
    const invitation = invitations_to(world, now, player.user_id, ACTS).find(({ room }) => room.id === Number(room_id))
    // Her own room comes before an invitation, so she can return to it without one.
    const room = own?.id === Number(room_id) ? own : invitation?.room
    const left = pond_left(run)
    // Refuses when she sits in a different room, or when her run still notes a seat in one. The
    // same room id passes both tests, which makes coming back possible.
    if ((own && own !== room) || (left && left.room_id !== Number(room_id))) return { state: pond_joining.has_room }
    if (!room) return { state: pond_joining.gone }
    // Someone who already has a place there is let in even when the room is full.
    if (!own && is_full(room)) return { state: pond_joining.full }
    if (!own) sit_down(world, room, { user_id: player.user_id, ready: true })
    // The invitation is used up after the checks, so one to a full room remains.
    if (invitation) forget_invitation(world, invitation.id)
    const { stage, end_time } = room
    // The seat takes the room's end time, so a late guest gets what remains and not a full stay.
    if (!own) sit_at_pond(run, { room_id: room.id, stage, end_time, owner: owner_of(room) })
    return {
      state: pond_joining.done,
      act_open_id: run.id,
      room_id: room.id,
      room_host: owner_of(room),
      room_info: { stage, end_time },
    }
  },

  CS_ZDDY_ROOM_LIST(_, { world, player, now }) {
    const data = invitations_to(world, now, player.user_id, ACTS).flatMap(({ from, time, room }) => {
      const host = player_of(world, from)
      // An invitation whose sender cannot be found is dropped; if none remain, the answer is the
      // same as for an empty list.
      if (!host) return []
      return [
        {
          ...portrait(host),
          time,
          room_id: room.id,
          room_info: { stage: room.stage },
          fish_equip_id: rod_in_use(host),
        },
      ]
    })
    return data.length ? { state: pond_list.told, data } : { state: pond_list.none }
  },

  CS_ZDDY_INVITE_LIST: ({ type }, visit) => ({
    state: error_code.done,
    data: candidates(visit, type, ACTS, 'fishing', (other) => ({ fish_equip_id: rod_in_use(other) })),
  }),

  CS_ZDDY_INVITE: ({ to_id }, visit) => ({
    state: INVITED[ask_into(visit, pond_of(visit), to_id)],
    to_id: Number(to_id),
  }),
}
