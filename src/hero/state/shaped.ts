import { lists } from '#core/tools/lists'

/**
 * What was sent for a field if it is of the field's kind, else the start value. Lists and maps may come as JSON text. An empty
 * record is none where there may be none.
 */
function sound(sent: unknown, start: unknown): unknown {
  if (sent === undefined || sent === null) return start
  if (typeof start === 'number') return Number.isFinite(Number(sent)) ? Number(sent) : start
  if (typeof start === 'string') return String(sent)
  const value = typeof sent === 'string' ? lists.get_json(sent) : sent
  if (start === undefined && !Object.keys(Object(value)).length) return start
  return typeof value === 'object' && Array.isArray(value) === Array.isArray(start) ? structuredClone(value) : start
}

/** The fields of `start`, each with what was sent for it. */
export const shaped = <T extends object>(start: T, sent: Partial<Record<keyof T, unknown>>): T =>
  Object.fromEntries(Object.entries(start).map(([name, value]) => [name, sound(sent[name as keyof T], value)])) as T

/** Records that came as a list or as a map, each with every field of a new one. */
export const shaped_all = <T extends object>(fresh: () => T, sent: unknown): T[] =>
  Object.values(sent && typeof sent === 'object' ? sent : {}).flatMap((one) => (one ? shaped(fresh(), one) : []))

/** The entries of a map from item to count, which may come as JSON text. */
export const counts_in = (sent: unknown): { id: string; num: number }[] =>
  Object.entries(lists.get_json(sent as object)).map(([id, num]) => ({ id, num: Number(num) }))
