import type { Id } from '#core/battle/record'
import { plain_outcome } from '#core/names/outcomes'
import type { Frame } from '../ChatMember'
import type { Handlers } from '../define'
import { is_resident, player_of } from '../others'
import { seconds, shared, type World } from '../World'

interface RoomFight {
  /** Who commands each role. */
  members: Record<Id, number>
  /** In server seconds. */
  begun: number
}

/** Nobody fights for so many seconds, or so many rounds. */
const LONGEST = 3600
const ROUNDS = 20

const fights = shared('room_fights', (): Record<string, RoomFight> => ({}))

/** A room's battle has begun: the user ids of its members by the roles that they command. */
export function begin_room_fight(world: World, room_id: number, members: RoomFight['members']): void {
  const all = fights(world)
  const now = seconds()
  for (const [id, { begun }] of Object.entries(all)) {
    if (begun < now - LONGEST) delete all[id]
  }
  all[room_id] = { members, begun: now }
}

/** Everybody who fights with her in the battle that she began last, by the roles that they command. */
function members_with(world: World, user_id: number): RoomFight['members'] {
  const hers = Object.values(fights(world)).filter(({ members }) => Object.values(members).includes(user_id))
  return hers.toSorted((a, b) => a.begun - b.begun).at(-1)?.members ?? {}
}

export const fellows = (world: World, user_id: number): number[] => Object.values(members_with(world, user_id))

/** Residents who fight with her need no time: as soon as she chooses, they have chosen for this round and all later ones. */
export function residents_choose(world: World, user_id: number, said: Frame): Frame[] {
  const residents = Object.entries(members_with(world, user_id)).filter(([, uid]) => {
    const player = player_of(world, uid)
    return player !== undefined && is_resident(player)
  })
  const select_skill = { type: 'auto', skill_id: 0, target: null }
  return residents.flatMap(([player_id, uid]) =>
    Array.from({ length: ROUNDS }, (_, later) => ({
      other: {
        ...said,
        type: 'select_skill',
        uid,
        player_id: Number(player_id),
        round: Number(said.round) + later,
        select_skill,
      },
    })),
  )
}

export const handlers: Handlers = {
  CS_ZDTZ_FIGHT_SKILL({ room_id }, { world, player }) {
    const all = fights(world)
    const members = Object.hasOwn(all, room_id) ? all[room_id]?.members : undefined
    const fights_there = Object.values(members ?? {}).includes(player.user_id)
    return { state: fights_there ? plain_outcome.done : plain_outcome.refused }
  },
}
