import { attrshow, getAttrName } from '#core/battle/attr/display'
import type { AttrObject } from '#core/battle/attr/keys'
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
/** By state; among equals, by how often one is ahead of the others in quality, level and number. */
export function ranked<T extends Ranked>(all: readonly T[]): T[] {
  const wins = (one: T): number =>
    all.reduce(
      (sum, other) =>
        sum + Number(one.quality > other.quality) + Number(one.level > other.level) + Number(one.id > other.id),
      0,
    )
  return all.toSorted((one, other) => one.state - other.state || wins(other) - wins(one))
}
