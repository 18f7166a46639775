import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AttrObject } from '../../attr/keys'
import type { Many } from '../records'
import { add_to, all_of, apiProp, attributes, mixed, stepped, sum_of } from './rules'

/** What a sacred object or a bond adds at a level: amounts, and the percentages that its last row tells. */
export function with_shares(
  rows: readonly (Row<'LDSQLEVEL'> | Row<'AWAKEYWLEVEL'>)[] | undefined,
  level = 0,
): AttrObject {
  if (!level) return {}
  return add_to(stepped(rows, level), mixed(rows?.findLast((row) => row.level <= level)?.padd))
}

export interface SixPaths {
  mid: number
  csld?: number
  liudao_equip?: Many<Cell>
  liudao_sacred?: { hallows_id: number; level: number; unlock_image?: Cell } | undefined
}

/** The level of a hero's six paths, their gear, and their sacred object with its image. */
export function six_paths_add({ mid, csld, liudao_equip, liudao_sacred }: SixPaths): AttrObject {
  const sums = csld ? stepped(ApiTool.getAPINodes('HEROLIUDAO', { hero_id: mid }), csld) : {}
  for (const id of all_of(liudao_equip)) add_to(sums, apiProp(ApiTool.getAPINode('EQUIP', { id: Number(id) })))
  if (!liudao_sacred) return sums
  const { hallows_id: hero_awake_hallows_id, level, unlock_image } = liudao_sacred
  add_to(sums, with_shares(ApiTool.getAPINodes('LDSQLEVEL', { hero_awake_hallows_id }), level))
  if (!Number(unlock_image)) return sums
  return add_to(sums, attributes(ApiTool.getAPINode('LDSQTH', { id: Number(unlock_image) })?.add))
}

export interface Bond {
  yw_id: number
  level: number
}

/** What the bonds between awakened heroes add to all of them. */
export const bonds_add = (bonds: Many<Bond> | undefined): AttrObject =>
  sum_of(bonds, ({ yw_id, level }) => with_shares(ApiTool.getAPINodes('AWAKEYWLEVEL', { yingwu_id: yw_id }), level))
