/** Battles that the members of a room fight together. Each of them plays it on her own page, and reports it once. */
import type { LaunchRecord } from '#core/battle/record'
import { Binary } from '#core/chat/Binary'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { room_record } from '#stage/state/battle_setup/room_record'
import { begin_room_fight } from './handlers/room_fights'
import { is_resident, player_of } from './others'
import { RoomTalk } from './RoomTalk'
import { open_rooms, owner_of, type Room } from './rooms'
import { by_rules } from './rows'
import { corner, type Player, type World } from './World'

/** How a battle has ended: the boss's life that is left, in percent. */
export interface Outcome {
  hp: number
  won: boolean
}

/** One that she has begun and not settled yet. */
export interface OpenBattle {
  room_id: number
  act_id: number
  run: number
  stage_id: number
  time: number
  /** Packed, to be watched later by who was not there. */
  detail: string
  /** What her page has reported; and what another member's did, and when. */
  outcome?: Outcome
  told?: Outcome & { time: number }
  /** Who made the last blow tells all others of it. */
  leads: boolean
}

export const open_battles = corner('room_battles', () => ({ list: [] as OpenBattle[] }))

/** It has begun: everybody has to get ready for the next one anew. */
export function begin_battle(world: World, room: Room, now: number, detail: string): void {
  const { id: room_id, act_id, run, stage: stage_id, seats } = room
  begin_room_fight(world, room_id, Object.fromEntries(seats.map(({ user_id }, seat) => [seat + 1, user_id])))
  for (const seat of seats) {
    const player = player_of(world, seat.user_id)
    if (!player || is_resident(player)) continue
    const leads = seat.user_id === owner_of(room)
    seat.ready = leads
    open_battles(player).list.push({ room_id, act_id, run, stage_id, time: now, detail, leads })
  }
  room.starts = undefined
  world.tell_room({ room, event: 'members' })
}

/** Who fights beside the owner of a room, once the game server has agreed to her battle. */
export function followers({ players }: World, user_id: number): number[] {
  const leader = players.find((player) => player.user_id === user_id)
  const led = leader && open_battles(leader).list.findLast(({ leads, outcome }) => leads && !outcome)
  const fights = (player: Player): boolean =>
    open_battles(player).list.some(({ room_id, time }) => room_id === led?.room_id && time === led.time)
  return players.filter((player) => player !== leader && fights(player)).map((player) => player.user_id)
}

/** Her page reports how it has ended. Members who have left it hear of it later. */
export function report_battle(world: World, battle: OpenBattle, outcome: Outcome, now: number): void {
  battle.outcome = outcome
  for (const player of world.players) {
    const same = open_battles(player).list.find(
      ({ room_id, time }) => room_id === battle.room_id && time === battle.time,
    )
    if (same && same !== battle) same.told ??= { ...outcome, time: now }
  }
}

/** The record that a resident's page would send to the others. */
function record_of(world: World, room: Room, now: number): LaunchRecord | undefined {
  const members = new RoomTalk(world).members(room).map(({ other }) => other as RoomMember)
  const battle = { stage_id: room.stage, act_id: room.act_id, room_id: room.id, fangzhu: owner_of(room) }
  const made = by_rules(() => room_record(members, battle))
  return made && { ...made, startTime: now, yao_data: {} }
}

/** Residents whose rooms are ready begin. */
export function begin_due_battles(world: World, now: number): void {
  for (const room of open_rooms(world, now)) {
    if (!room.starts || room.starts > now) continue
    const record = record_of(world, room, now)
    room.starts = undefined
    if (!record) continue
    const detail = Binary.lzw_compress(JSON.stringify(record))
    world.tell_room({ room, event: 'battle', detail })
    begin_battle(world, room, now, detail)
  }
}
