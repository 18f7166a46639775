/**
 * Answers that a test writes by hand, as the game's own server would give them. The local server shares its types and rules
 * with the client: where both are wrong together, only these tell.
 */
import type { Requests } from '#core/names/messages'

/** What answers a request: the same fields each time, or by those of the request. */
export type Written = object | ((asked: Record<string, string>) => object)

/** Request > its answer. Whatever is not here is answered by the local server. */
export type ByHand = { readonly [Name in keyof Requests]?: Written }

/** As another server may write it: numbers and flags as texts, lists as maps, and an empty map as a list. */
export function spelled(value: unknown): unknown {
  if (typeof value === 'number') return String(value)
  if (typeof value === 'boolean') return value ? '1' : '0'
  if (typeof value !== 'object' || !value) return value
  const fields = Object.entries(value).map(([key, entry]) => [key, spelled(entry)])
  return fields.length ? Object.fromEntries(fields) : []
}

/** The answer's fields, in that spelling. */
export const written = (answer: Written, asked: Record<string, string>): object => {
  const fields = typeof answer === 'function' ? answer(asked) : answer
  return Object.fromEntries(Object.entries(fields).map(([key, value]) => [key, spelled(value)]))
}
