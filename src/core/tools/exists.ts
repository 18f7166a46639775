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

/** Distances from the edges of a screen. */
export type Place = Readonly<Partial<Record<'left' | 'right' | 'top' | 'bottom', number>>>

/** A widget that hangs over a scene, by its S_NAME. */
export interface Sign {
  view: string
  param: object
  place: Place | undefined
}

/** What is on the screen. State asks too, so the first view puts the answers in; without one nothing is there. */
export const showing = {
  /** Does the scene or pop-up of that name show? Nothing when it is not there. */
  state: (_name: string, _layer: string): boolean | undefined => undefined,
  /** The names of all open pop-ups. */
  popups: (): readonly string[] => [],
  /** No way leads back any more to these scenes, entered with that parameter. */
  close_ways: (_closed: (scene: string, param?: unknown) => boolean): void => {},
  /** Hangs a sign over that scene under a name of its own, or takes it away. False when the scene is not there. */
  pin: (_scene: string, _name: string, _sign?: Sign): boolean => false,
}
