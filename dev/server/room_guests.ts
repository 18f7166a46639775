/** Residents in rooms: they open some of their own, come when they are asked, and ask others. */

import { variant_of } from '#team/state/challenge/variants'
import type { Held } from './calendar'
import type { Visit } from './define'
import { manner, player_of, residents, shuffled } from './others'
import { profile } from './profile'
import { invitations_to, invite } from './room_invitations'
import { is_full, open_room, open_rooms, type Room, sit_down } from './rooms'
import { rows } from './rows'
import type { Player, World } from './World'

const LIFE = 900
/** So many rooms of residents are open in each challenge, opened one after the other. */
const ROOMS = 12
const APART = 50
/** Every third of them asks for the power that its stage deserves. */
const DEMANDING = 3
/** For so many seconds the seats of a room that calls for members are the players'. */
const COURTESY = 30
/** A resident asks her to come when nobody has for so long. */
const LONELY = 600

/** Those who have time and may take part, in another order each hour. */
function free_residents(world: World, now: number, act_id: number): Player[] {
  const seated = open_rooms(world, now).flatMap(({ seats }) => seats.map(({ user_id }) => user_id))
  const { level } = variant_of(act_id)
  const willing = residents(world).filter(
    (player) => manner(player) === 'willing' && !seated.includes(player.user_id) && profile(player).user_lv >= level,
  )
  return shuffled(willing, Math.floor(now / 3600))
}

const is_theirs = ({ seats }: Room, world: World): boolean => {
  const owner = player_of(world, seats[0]?.user_id)
  return !!owner && manner(owner) !== undefined
}

/** Some residents wait in rooms of this run, so that nobody has to begin alone. */
export function fill_rooms({ world, now }: Visit, run: Held): void {
  const stages = rows('ACTZUDUISTAGE').filter(({ act_open_id }) => act_open_id === run.id)
  const open = open_rooms(world, now).filter((room) => room.run === run.id && is_theirs(room, world) && !is_full(room))
  const free = free_residents(world, now, run.act_id)
  for (let place = open.length; place < ROOMS; place++) {
    const stage = stages[place % stages.length]
    const owner = free.shift()
    if (!stage || !owner) return
    const time = now - APART * (ROOMS - place - 1)
    const terms = {
      act_id: run.act_id,
      run: run.id,
      stage: stage.id,
      zhaomu: place % DEMANDING ? 0 : stage.combat_power_value,
      time,
      end_time: Math.min(time + LIFE, run.end),
    }
    const room = open_room(world, terms, owner.user_id)
    const mate = place % 2 ? free.shift() : undefined
    if (mate) sit_down(world, room, { user_id: mate.user_id, ready: true })
  }
}

/** A resident's answer to being asked: the willing come at once, of the others nothing is heard. */
export function answer_invitation(world: World, room: Room, guest: Player): void {
  if (manner(guest) === 'willing' && !is_full(room)) sit_down(world, room, { user_id: guest.user_id, ready: true })
}

/** Willing residents follow the calls for members that no player has answered in time. */
export function follow_calls(world: World, now: number): void {
  for (const room of open_rooms(world, now)) {
    if (!room.called || now < room.called + COURTESY) continue
    room.called = undefined
    for (const guest of free_residents(world, now, room.act_id)) {
      if (!is_full(room)) sit_down(world, room, { user_id: guest.user_id, ready: true })
    }
  }
}

/** Now and then a resident thinks of her. */
export function think_of({ world, player, now }: Visit, run: Held): void {
  const waiting = invitations_to(world, now, player.user_id, [run.act_id])
  if (waiting.some(({ time }) => time > now - LONELY)) return
  const room = open_rooms(world, now).find(
    (each) => each.run === run.id && each.zhaomu <= 0 && is_theirs(each, world) && !is_full(each),
  )
  const owner = room?.seats[0]
  if (room && owner) invite(world, room, { from: owner.user_id, to: player.user_id, time: now })
}
