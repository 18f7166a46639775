import { awards } from './awards'
import { gather } from './gather'

/** The families that only a player in the game needs: fetched while the start screen shows. */
export type Game = typeof awards

let installed = false

/** Gives Tools the game's families, once. */
export function install(tools: object): void {
  if (!installed) gather(tools, awards)
  installed = true
}
