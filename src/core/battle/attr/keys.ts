import type { Row } from '#core/names/messages/fields'
import content from '../../../../content/constants.json'

/** The attribute keys of the whole game. A key's id is its place in this list, counted from 1. */
export const attrAll: readonly string[] = content.attributes
const ids = new Map(attrAll.map((key, place) => [key, place + 1]))

export function isAttribute(key: string): boolean {
  return ids.has(key)
}

/** The key of an id; the id as text when the list has none. */
export function keyOf(id: number | string): string {
  return attrAll[Number(id) - 1] ?? String(id)
}

export function idOf(key: string): number | undefined {
  return ids.get(key)
}

/** An attribute of a record by a key that comes from a table or an effect. */
export const amount_in = (record: Row, key: string): number => Number(record[key]) || 0

export function set_amount(record: Row, key: string, amount: number): void {
  record[key] = amount
}

/** Those attributes that battles read by their names. */
export type Attribute =
  | 'HP'
  | 'AD'
  | 'AD_Armor'
  | 'AD_CRT'
  | 'CRT_Rdc'
  | 'CRT_Eff'
  | 'AD_Prc'
  | 'Accuracy'
  | 'Dodge'
  | 'Suck'
  | 'Treatment'
  | 'Trigger'
  | 'IM_CTRL'
  | 'Hatred1'
  | 'IM_DMG'
  | 'IM_DBF'
  | 'Esoteric'
  | 'IM_Esoteric'
  | 'Tenacity'
  | 'IM_Suck'
  | 'IM_Poison'
  | 'Poison'
  | 'DBF'
  | 'SelfHealing'
  | 'AttactSpeed'
  | 'CTRL'
  | 'LUCKY'
  | 'PVP_DMG'
  | 'PVP_IM_DMG'
  | 'PVE_DMG'
  | 'PVE_IM_DMG'

/** Attribute key (or id as text) to amount. A missing key counts 0. */
export type AttrObject = Record<string, number>
