/**
 * A record for keys that come from outside: from a reply, a peer, the host or the storage. It inherits nothing, so
 * "__proto__" and "constructor" are keys like any other. It starts as a copy of the given one.
 */
export const keyed = <T>(from?: Readonly<Record<string, T>> | null): Record<string, T> =>
  Object.assign(Object.create(null), from)

/** A record with the same keys, whose values are made of the given ones. */
export const mapped = <V, T>(from: Readonly<Record<string, V>> | undefined, make: (value: V) => T): Record<string, T> =>
  keyed(Object.fromEntries(Object.entries(from ?? {}).map(([key, value]) => [key, make(value)])))

/** Has it fields, or places? */
export const is_record = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

/** What the server tells anew of somebody, written into the record that an open view may have. */
export function renewed<T extends object>(known: T | undefined, now: T): T {
  if (!known) return now
  for (const name of Object.keys(known)) Reflect.deleteProperty(known, name)
  return Object.assign(known, now)
}
