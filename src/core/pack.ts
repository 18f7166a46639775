import { with_cause } from '#core/cause'
import { recover } from '#core/host/recover'

/** A part of the client that is fetched by itself: the page says how. */
interface Part {
  fetch(): Promise<void>
  /** Once it was asked for, and unless that failed. */
  coming: Promise<void> | null
}

/** Fetches it once. After a failure the next call tries again. */
function load(part: Part): Promise<void> {
  part.coming ??= part.fetch().catch((error) => {
    part.coming = null
    recover('gone')
    throw error
  })
  return part.coming
}

/**
 * The larger half of the client, which only somebody who plays needs. The start screen asks for it as soon as it is drawn,
 * and waits for it before a player enters.
 */
export const pack = {
  fetch: async (): Promise<void> => {},
  /** Until then the first screen is being painted, and nothing that can wait is fetched. */
  due: Promise.resolve<unknown>(null),
  coming: null as Promise<void> | null,
}
export const load_pack = (): Promise<void> => with_cause(load(pack))

/**
 * The state that the home screen can do without, and the tables that it does not read. The home screen asks for it as soon
 * as it stands; every other view waits for it.
 */
export const later = {
  fetch: async (): Promise<void> => {},
  coming: null as Promise<void> | null,
  /** Has it still to come? */
  awaited: false,
}
/** Downloads that are under way only because nobody waits for anything yet. */
const guests = new Set<AbortController>()

export function load_later(): Promise<void> {
  for (const guest of guests) guest.abort()
  guests.clear()
  return with_cause(load(later))
}

/** Fetches something large that can wait. It steps aside while the rest of the client is on the line, and begins anew after it. */
export async function give_way<T>(fetch: (aside?: AbortSignal) => Promise<T>): Promise<T> {
  if (later.awaited && !later.coming) {
    const guest = new AbortController()
    guests.add(guest)
    const got = await fetch(guest.signal).catch((error) => {
      if (!guest.signal.aborted) throw error
    })
    guests.delete(guest)
    if (!guest.signal.aborted) return got as T
  }
  if (later.awaited) await later.coming?.catch(() => {})
  return fetch()
}
