/**
 * The larger half of the client, which only somebody who plays needs: the page says how it is fetched. The start screen
 * asks for it as soon as it is drawn, and waits for it before a player enters.
 */
export const pack = {
  fetch: async (): Promise<void> => {},
  /** Until then the first picture is being painted, and nothing that can wait is fetched. */
  due: Promise.resolve<unknown>(null),
  /** Once it was asked for, and unless that failed. */
  coming: null as Promise<void> | null,
}

/** Fetches it once. After a failure the next call tries again. */
export function load_pack(): Promise<void> {
  pack.coming ??= pack.fetch().catch((error) => {
    pack.coming = null
    throw error
  })
  return pack.coming
}
