import { attrshow, getAttrName } from '#core/battle/attr/display'
import type { AttrObject } from '#core/battle/attr/keys'
import { total } from '#core/battle/power/sources/rules'
import { type Cost, item } from '#core/growth/cost'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { limits } from '#core/limits'
import { HsfzState } from '#core/names/hero'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { EmbodimentRecord } from './records'

export enum side {
  good = 1,
  evil = 2,
}
/** The fields of a record that belong to a side: its attributes, and the roll that waits for her choice. */
export const FIELDS = {
  [side.good]: ['epitome_good_attr', 'good_attr_record'],
  [side.evil]: ['epitome_evil_attr', 'evil_attr_record'],
} as const
export const is_empty = (attributes: AttrObject): boolean => !Object.keys(attributes).length

export type EmbodimentKind = Row<'HUASHENFZ'>
export const kind_of = (id: number): EmbodimentKind | undefined => ApiTool.getAPINode('HUASHENFZ', { id })

/** The first level composes it. */
export const embodiment_ladder = ({ craft, upgrade }: EmbodimentKind): Ladder =>
  by_steps(limits.embodiment_levels, (level) => (level ? upgrade : craft))

const STONES = { [side.good]: 3453, [side.evil]: 3454 }
export const wash_cost = ({ equip_id }: EmbodimentKind, of: side): Cost => [item(equip_id, 3), item(STONES[of], 1)]

/** How many attributes a side has. */
export const ROLLED = 4
export const wash_ranges = (type: side) => ApiTool.getAPINodes('HUASHENFZXL', { type }) ?? []

const AMOUNTS = ['PVP_DMG', 'PVP_IM_DMG', 'PVE_DMG', 'PVE_IM_DMG', 'mpup']
/** The evil side weakens by percentages, but for a few attributes that are percentages themselves. */
export const wash_value = (key: string, value: number, of: side): string =>
  attrshow(key, value) + (of === side.evil && !AMOUNTS.includes(key) ? '%' : '')
export const wash_name = (key: string): string => getAttrName(key)

/** What it is for this hero. */
export function state_for(own: EmbodimentRecord | undefined, mid: number): HsfzState {
  if (!own) return HsfzState.whc
  if (!own.heroID) return HsfzState.yhc
  return own.heroID === mid ? HsfzState.hsing : HsfzState.hsOther
}

export interface Ranked {
  state: HsfzState
  quality: number
  level: number
  id: number
}
/** Above 0 when the one is ahead of the other in more of these than it is behind. */
const lead = (one: Ranked, other: Ranked): number =>
  total(['quality', 'level', 'id'] as const, (key) => Math.sign(one[key] - other[key]))

/** By state; among equals, by how many of them one is ahead of. */
export function ranked<T extends Ranked>(all: readonly T[]): T[] {
  const wins = (one: T): number => total(all, (other) => (one.state === other.state ? Math.sign(lead(one, other)) : 0))
  return all.toSorted((one, other) => one.state - other.state || wins(other) - wins(one) || lead(other, one))
}
