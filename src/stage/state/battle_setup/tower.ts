import { set_monster_diff } from '#core/battle/monster'
import type { RoleRecord } from '#core/battle/record'
import { generator } from '#core/chance'
import { find_proxy } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'

/** Later units never stand on a floor. */
const LAST_UNIT = 671
const FLOOR_UNITS = 5

/** The five units of a tower floor: the same on every client. Some may come twice. */
export function get_tower_id(floor: number): number[] {
  const pool = ApiTool.getAPI('HERO').filter(
    ({ HeroType, UnitType, id }) => HeroType === 'AGILITY' && UnitType === 'Hero' && id <= LAST_UNIT,
  )
  const next = generator(floor)
  return Array.from({ length: FLOOR_UNITS }, () => pool[Math.floor(next() * pool.length)]?.id ?? 0)
}

/** The hero as the floors before have left her, with what has strengthened her for the next one. */
export function climber(record: RoleRecord): RoleRecord {
  const { condition, changes } = find_proxy('PickStarProxy')?.climbing(Number(record.id)) ?? {}
  const climbing = { ...record, ...condition }
  if (changes) set_monster_diff(climbing, changes)
  return climbing
}
