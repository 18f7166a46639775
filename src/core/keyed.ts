/**
 * A record for keys that come from outside: from a reply, a peer, the host or the storage. It inherits nothing, so
 * "__proto__" and "constructor" are keys like any other. It starts as a copy of the given one.
 */
export const keyed = <T>(from?: Readonly<Record<string, T>> | null): Record<string, T> =>
  Object.assign(Object.create(null), from)
