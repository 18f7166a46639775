import { awards } from './awards'
import { colours } from './colours'
import { gather } from './gather'
import { jumps } from './jumps'
import { levels } from './levels'
import { lookup } from './lookup'
import { open } from './open'
import { pictures } from './pictures'
import { words } from './words'

/** The families that only a player in the game needs: fetched while the start screen shows. */
export type Game = typeof awards &
  typeof colours &
  typeof jumps &
  typeof levels &
  typeof lookup &
  typeof open &
  typeof pictures &
  typeof words

let installed = false

/** Gives Tools the game's families, once. */
export function install(tools: object): void {
  if (!installed) gather(tools, awards, colours, jumps, levels, lookup, open, pictures, words)
  installed = true
}
