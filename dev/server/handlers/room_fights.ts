import type { RoomChoice, RoomChoices } from '#battle/sim/modes/room'
import type { Id } from '#core/battle/record'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import type { Handlers } from '../define'
import { is_resident, player_of } from '../others'
import { seconds, shared, type World } from '../World'

interface RoomFight {
  /** Who commands each role. */
  members: Record<Id, number>
  /** In server seconds. */
  begun: number
  closed: RoomChoices[]
  /** Of the round that is still open. */
  open: RoomChoices
}

/** Nobody fights for so many seconds. */
const LONGEST = 3600

const fights = shared('room_fights', (): Record<string, RoomFight> => ({}))
const fight_of = (world: World, room_id: Num): RoomFight | undefined => {
  const all = fights(world)
  return Object.hasOwn(all, room_id) ? all[room_id] : undefined
}

/** Residents need no time to choose. */
function open_round(world: World, members: RoomFight['members']): RoomChoices {
  const resident = (user_id: number): boolean => {
    const player = player_of(world, user_id)
    return player !== undefined && is_resident(player)
  }
  const ready = Object.entries(members).filter(([, user_id]) => resident(user_id))
  return Object.fromEntries(ready.map(([id]) => [id, { type: 'auto', skill_id: 0, target: null }]))
}

/** A room's battle has begun: the user ids of its members by the roles that they command. */
export function begin_room_fight(world: World, room_id: number, members: RoomFight['members']): void {
  const all = fights(world)
  const now = seconds()
  for (const [id, { begun }] of Object.entries(all)) {
    if (begun < now - LONGEST) delete all[id]
  }
  all[room_id] = { members, begun: now, closed: [], open: open_round(world, members) }
}

/** Everybody who fights with her in the battle that she began last. */
export function fellows(world: World, user_id: number): number[] {
  const hers = Object.values(fights(world)).filter(({ members }) => Object.values(members).includes(user_id))
  const last = hers.toSorted((a, b) => a.begun - b.begun).at(-1)
  return Object.values(last?.members ?? {})
}

function read_choice(text: unknown): RoomChoice | undefined {
  try {
    const { type, skill_id, target } = Object(JSON.parse(String(text)))
    const ids = Array.isArray(target) ? target.slice(0, 1).map(Number) : null
    return type === 'skill' || type === 'bq' ? { type, skill_id: Number(skill_id) || 0, target: ids } : undefined
  } catch {
    return undefined
  }
}

export const handlers: Handlers = {
  CS_ZDTZ_FIGHT_SKILL({ room_id, round, roumd, hero_id, skill }, { world, player }) {
    const fight = fight_of(world, room_id)
    if (!fight || !Object.values(fight.members).includes(player.user_id)) return { state: plain_outcome.refused }
    const current = fight.closed.length + 1
    const choice = read_choice(skill)
    if (Number(round) === current && choice && fight.members[Number(hero_id)] === player.user_id)
      fight.open[Number(hero_id)] ??= choice
    // Several members may close the same round: only the first does.
    if (!Number(round) && Number(roumd) === current) {
      fight.closed.push(fight.open)
      fight.open = open_round(world, fight.members)
    }
    return {
      state: plain_outcome.done,
      room_id: Number(room_id),
      rounds: fight.closed,
      ready: Object.keys(fight.open).map(Number),
    }
  },
}
