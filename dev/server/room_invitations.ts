/** Who has been asked into whose room. An invitation lasts as long as its room. */
import { open_rooms, type Room } from './rooms'
import { shared, type World } from './World'

interface Invitation {
  id: number
  room_id: number
  from: number
  to: number
  time: number
}

const book = shared('room_invitations', () => ({ last_id: 0, open: [] as Invitation[] }))

/** Asked again, she has the newer invitation only. */
export function invite(world: World, room: Room, { from, to, time }: Pick<Invitation, 'from' | 'to' | 'time'>): void {
  const own = book(world)
  own.last_id += 1
  own.open = own.open.filter((other) => other.room_id !== room.id || other.to !== to)
  own.open.push({ id: own.last_id, room_id: room.id, from, to, time })
}

/** Those into rooms of these events that are still open. */
export function invitations_to(world: World, now: number, user_id: number, acts: readonly number[]) {
  const rooms = open_rooms(world, now)
  const own = book(world)
  own.open = own.open.filter(({ room_id }) => rooms.some(({ id }) => id === room_id))
  return own.open.flatMap((invitation) => {
    const room = rooms.find(({ id, act_id }) => id === invitation.room_id && acts.includes(act_id))
    return room && invitation.to === user_id ? [{ ...invitation, room }] : []
  })
}

/** It has been accepted or declined. */
export function forget_invitation(world: World, id: number): void {
  const own = book(world)
  own.open = own.open.filter((invitation) => invitation.id !== id)
}
