/** What the members of a pond fish with, and what they have caught there. */
import type { Award } from '#core/names/messages/fields'
import type { PondCatch } from '#core/names/messages/team'
import { RODS } from '#team/state/fishing/rules'
import { is_resident } from './others'
import { corner, type Player, shared, type World } from './World'

/** The rod in use: it stays hers between the runs. Residents have rods of all kinds. */
const rods = corner('rods', (player) => ({ used: RODS[is_resident(player) ? player.user_id % RODS.length : 0] ?? 1 }))

export const rod_in_use = (player: Player): number => rods(player).used

export function take_rod(player: Player, id: number): void {
  rods(player).used = id
}

interface Catch {
  award_type: number
  award: Award | undefined
  fish_id: number
  index: number
}

/** By room: what each member has caught, and when the last one came. */
const baskets = shared('fish_baskets', (): Record<string, { time: number; caught: Record<string, Catch[]> }> => ({}))
const DAY = 86_400

export function basket_of(world: World, room_id: number, now: number) {
  const all = baskets(world)
  for (const [id, { time }] of Object.entries(all)) if (time < now - DAY) delete all[id]
  all[room_id] ??= { time: now, caught: {} }
  return all[room_id]
}

export function note_catch(
  world: World,
  room_id: number,
  user_id: number,
  now: number,
  found: Omit<Catch, 'index'>,
): Catch {
  const basket = basket_of(world, room_id, now)
  basket.caught[user_id] ??= []
  const caught = { ...found, index: now * 10 + (basket.caught[user_id].length % 10) }
  basket.caught[user_id].push(caught)
  return caught
}

/** All that a member has caught there, as the game server tells it. */
export const catches_of = (world: World, room_id: number, user_id: number, now: number): PondCatch[] =>
  (basket_of(world, room_id, now).caught[user_id] ?? []).map(({ award_type, award, fish_id }) => ({
    award_type,
    item_type: award?.type ?? 0,
    item_id: award?.id ?? 0,
    item_num: award?.shuliang ?? 0,
    fish_id,
  }))

export const last_catch = (world: World, room_id: number, user_id: number): Catch | undefined =>
  baskets(world)[room_id]?.caught[user_id]?.at(-1)
