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

/** Attribute key (or id as text) to amount. A missing key counts 0. */
export type AttrObject = Record<string, number>
