/**
 * Which pictures, animations and sounds there are. Families run without a screen, so the game puts the answer in when its
 * resources are open; until then every key exists.
 */
export const resource = {
  has: (_key: string): boolean => true,
}

/** The first key that exists, or the last one. */
export const first_of = (...keys: readonly string[]): string =>
  keys.find((key) => key && resource.has(key)) ?? keys.at(-1) ?? ''

/**
 * Does the scene or pop-up of that name show? Nothing when it is not there. State asks too, so the first view puts the answer
 * in; without one nothing is there.
 */
export const showing = {
  state: (_name: string, _layer: string): boolean | undefined => undefined,
}
