/** What battles are told of a member: by her own client, and by that of whoever meets her. */
import { amount_in, attrAll } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { enemy_team, own_team } from '#stage/state/battle_setup/sides'
import type { Team } from '#stage/state/battle_setup/start'
import { combat } from '../server/faces'
import type { Player } from '../server/World'

export type Fighters = Required<Team>

export const copy = <T>(value: T): T => JSON.parse(JSON.stringify(value))

export const own_side = (): Fighters => copy(own_team(battle_mode.jjc)) as Fighters
export const seen_side = (player: Player): Fighters => copy(enemy_team(combat(player), battle_mode.jjc)) as Fighters

export const strength = ({ heroes, elves }: Fighters): string =>
  JSON.stringify([...Object.values(heroes), ...elves].map((role) => attrAll.map((key) => amount_in(role, key))))
