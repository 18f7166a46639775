/**
 * Rooms in which a few players do something together for a while. Requests decide who sits in one; what its members tell
 * each other of themselves comes through the chat.
 */
import type { Frame } from './ChatMember'
import { shared, type World } from './World'

export interface Seat {
  user_id: number
  ready: boolean
  /** What the others are told of her. A member's page brings it after she has sat down. */
  record?: Frame
}

export interface Room {
  id: number
  act_id: number
  /** Schedule id of the run that it belongs to. */
  run: number
  stage: number
  /** Who may come: -1 only who is invited, else everybody with so much power. */
  zhaomu: number
  time: number
  end_time: number
  /** The first is the owner's. */
  seats: Seat[]
  /** Whom the owner has sent away: they come back by invitation only. */
  sent_away: number[]
  /** When its owner has called for members. */
  called?: number | undefined
  /** When its owner begins, if she is a resident. */
  starts?: number | undefined
}

/** What the members of a room have to hear: who is there now, that it is over, that one was sent away, or a resident's battle. */
export type RoomNews =
  | { room: Room; event: 'members' | 'over' }
  | { room: Room; event: 'out'; user_id: number }
  | { room: Room; event: 'battle'; detail: string }

const SEATS = 3

const book = shared('rooms', () => ({ last_id: 0, open: [] as Room[] }))

/** Rooms and matches share their numbers: battles are told apart by them. */
export function next_room_id(world: World): number {
  const own = book(world)
  own.last_id += 1
  return own.last_id
}

export const owner_of = ({ seats }: Room): number => seats[0]?.user_id ?? 0
export const is_full = ({ seats }: Room): boolean => seats.length >= SEATS
export const seat_of = ({ seats }: Room, user_id: number): Seat | undefined =>
  seats.find((seat) => seat.user_id === user_id)

/** Ends it for everybody who is still there. */
function close_room(world: World, room: Room): void {
  const own = book(world)
  own.open = own.open.filter((other) => other !== room)
  world.tell_room({ room, event: 'over' })
}

/** All that are open. One whose time is over ends for everybody as soon as anybody asks. */
export function open_rooms(world: World, now: number): Room[] {
  for (const room of book(world).open) {
    if (room.end_time <= now) close_room(world, room)
  }
  return book(world).open
}

/** Where she sits, in a room of one of these events. */
export const room_of = (world: World, now: number, user_id: number, acts: readonly number[]): Room | undefined =>
  open_rooms(world, now).find((room) => acts.includes(room.act_id) && seat_of(room, user_id))

type Terms = Pick<Room, 'act_id' | 'run' | 'stage' | 'zhaomu' | 'time' | 'end_time'>

export function open_room(world: World, terms: Terms, owner: number): Room {
  const room: Room = {
    ...terms,
    id: next_room_id(world),
    seats: [{ user_id: owner, ready: true }],
    sent_away: [],
  }
  book(world).open.push(room)
  return room
}

/** There must be a free seat. */
export function sit_down(world: World, room: Room, seat: Seat): void {
  room.seats.push(seat)
  room.sent_away = room.sent_away.filter((user_id) => user_id !== seat.user_id)
  room.starts = undefined
  world.tell_room({ room, event: 'members' })
}

/** She goes; an owner ends the room for all. */
export function leave_room(world: World, room: Room, user_id: number): void {
  const owner = owner_of(room)
  room.seats = room.seats.filter((seat) => seat.user_id !== user_id)
  room.starts = undefined
  if (owner === user_id) close_room(world, room)
  else world.tell_room({ room, event: 'members' })
}

export function send_away(world: World, room: Room, user_id: number): void {
  leave_room(world, room, user_id)
  room.sent_away.push(user_id)
  world.tell_room({ room, event: 'out', user_id })
}
