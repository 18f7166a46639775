import { get_baoju_gems, type treasure_bonus } from '#core/battle/power/sources/treasures'
import { source } from '../hooks'
import type { Battle, Role } from '../state'
import { reads } from '../tables'

/** A treasure that an attendant holds. */
export interface Treasure {
  noble: number
  level: number
}

type Bonuses = Partial<Record<treasure_bonus, number>>

/** What the treasures of a hero's attendants add to a chance of hers, in percent. */
export const bonus_of = ({ own }: Role, kind: treasure_bonus): number =>
  (own.nobles as Bonuses | undefined)?.[kind] ?? 0

function check_noble(b: Battle, { hero_id: id, hero_info, own }: Role): void {
  const sums: Bonuses = {}
  for (const { noble = 0, level = 0 } of Object.values(hero_info.noble ?? {})) {
    const gained = get_baoju_gems({ noble, level })
    for (const { kind, value } of gained) sums[kind] = (sums[kind] ?? 0) + value
    if (gained.length) b.show?.push({ kind: 'figure', id, op: 'badge', badge: { kind: 'baoju', id: noble } })
  }
  if (Object.keys(sums).length) own.nobles = sums
}

reads('noble', ['BAOJU', 'BAOJUADD'])
source({ 'role.enter': [50, check_noble] })
