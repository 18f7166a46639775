import { MSG_TYPE } from '#core/names/chat'
import type { Frame } from './ChatMember'
import { is_resident, player_of } from './others'
import { FISHING, member_record, resident_member } from './room_members'
import { leave_room, open_rooms, owner_of, type Room, type RoomNews, seat_of } from './rooms'
import { seconds, type World } from './World'

/** What the members of rooms say of themselves through the chat: it counts for their own seats alone. */
export class RoomTalk {
  constructor(private readonly world: World) {}

  /** From now on that listener hears what befalls rooms. */
  listen(hear: (news: RoomNews) => void): void {
    this.world.tell_room = hear
  }

  /** She tells who she is, or what has changed. Answers whether she sits in a room. */
  announce(user_id: number, record: Frame): boolean {
    const room = this.room_of(user_id, Number(record.act_id) === FISHING)
    const seat = room && seat_of(room, user_id)
    const player = player_of(this.world, user_id)
    if (!seat || !player) return false
    seat.record = member_record(this.world, player, room, record)
    this.world.tell_room({ room, event: 'members' })
    return true
  }

  /** Those whose pages have told who they are, and residents. */
  members(room: Room): Frame[] {
    return room.seats.flatMap((seat) => {
      const player = player_of(this.world, seat.user_id)
      if (player && is_resident(player)) seat.record ??= resident_member(player, room)
      return seat.record ? [{ other: seat.record, readyStatus: Number(seat.ready) }] : []
    })
  }

  /** An owner has called for members. */
  hear_call(user_id: number): void {
    const room = this.room_of(user_id)
    if (room && owner_of(room) === user_id && room.zhaomu >= 0) room.called = seconds()
  }

  leave(user_id: number): void {
    const room = this.room_of(user_id)
    if (room) leave_room(this.world, room, user_id)
  }

  /** Only its members are on a room's channel. */
  admits(user_id: number, channel: string): boolean {
    return !channel.startsWith(`${MSG_TYPE.xteam} `) || channel === `${MSG_TYPE.xteam} ${this.room_of(user_id)?.id}`
  }

  /** She may sit at a pond and in a challenge's room at once. */
  private room_of(user_id: number, fishes = false): Room | undefined {
    const rooms = open_rooms(this.world, seconds())
    return rooms.find((room) => (room.act_id === FISHING) === fishes && seat_of(room, user_id))
  }
}
