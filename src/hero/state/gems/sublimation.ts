/** A jade turns gems that have grown to their top into a better one. */
import { gem_type } from '#core/names/gear'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { checks } from '#core/tools/checks'
import type { GemRecord } from './record'

export type Jade = Row<'GEMSUBLIME'>

const listed = (cell: Cell): number[] => String(cell).split('|').map(Number.parseFloat)

export const jade_of = (sublime_equip: Cell): Jade | undefined => ApiTool.getAPINode('GEMSUBLIME', { sublime_equip })

/** Those that the jade accepts. */
export const sublimable = ({ sublime_equip, type_place }: Jade, gems: readonly GemRecord[]): GemRecord[] =>
  gems.filter((gem) => listed(type_place).includes(gem.type) && checks.check_gem_tiaojian(gem, sublime_equip))

/** The kinds that may come of it. Each kind of wings leads to another, so nothing is known before `first` is chosen. */
export function outcomes({ gem_zu, wings, type_place }: Jade, first?: GemRecord): number[] {
  const kinds = listed(gem_zu)
  const of_wings = listed(type_place).includes(gem_type.wing)
  return of_wings ? kinds.filter((_, place) => listed(wings)[place] === first?.equip_gem) : kinds
}
