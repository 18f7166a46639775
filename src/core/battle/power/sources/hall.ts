import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AttrObject } from '../../attr/keys'
import { getsx } from '../../attr/strings'
import type { Many } from '../records'
import { HEROES, plus_percent, stepped, sum_of, total } from './rules'

/** How often she has sent somebody to a nation. */
export interface Travels {
  nation_id: Cell
  num: number
}

/** The customs of a nation that so many journeys have taught. */
export const customs_known = ({ nation_id, num }: Travels): Row<'TRAVELNATION'>[] =>
  (ApiTool.getAPINodes('TRAVELNATION', { nation_id }) ?? []).filter(({ unlock_num }) => unlock_num <= num)

export const get_fw_add = (travels: Many<Travels> | undefined): AttrObject =>
  sum_of(travels, (nation) => sum_of(customs_known(nation), ({ attribute }) => getsx(attribute)))

/** What the level of all achievements adds. */
export const achievement_add = (level: number): AttrObject => stepped(ApiTool.getAPI('ACHIEVEMENTADD'), level)

/** The keepsakes that a bond of the painting asks for, and the star that each needs. */
export const bond_needs = ({ keepsake_star }: Row<'DANQINGADD'>): { id: number; star: number }[] =>
  keepsake_star.split('|').map((entry) => {
    const [id = 0, star = 0] = entry.split('#').map(Number)
    return { id, star }
  })

export const bond_holds = (bond: Row<'DANQINGADD'>, star_of: (keepsake: number) => number): boolean =>
  bond_needs(bond).every(({ id, star }) => star_of(id) >= star)

/** What the painting adds at a level. `star_of` is 0 for a keepsake that she lacks. */
export function relic_add(level: number, star_of: (keepsake: number) => number, kind = HEROES): AttrObject {
  const bonds = ApiTool.getAPI('DANQINGADD').filter((bond) => bond_holds(bond, star_of))
  return plus_percent(
    stepped(ApiTool.getAPI('DANQINGLEVEL'), level, kind === HEROES ? 'add' : 'elf_add'),
    total(bonds, ({ add }) => add),
  )
}
