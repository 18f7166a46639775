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
  /** Until then the first picture is being painted, and nothing that can wait is fetched. */
  due: Promise.resolve<unknown>(null),
  coming: null as Promise<void> | null,
}
export const load_pack = (): Promise<void> => load(pack)

/**
 * The state that the home screen can do without, and the tables that it does not read. The home screen asks for it as soon
 * as it stands; every other view waits for it.
 */
export const later = { fetch: async (): Promise<void> => {}, coming: null as Promise<void> | null }
export const load_later = (): Promise<void> => load(later)
