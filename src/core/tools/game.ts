/*
 * Merges the listed tool families into the object passed to install, by way of gather, which
 * copies property descriptors and refuses repeated names. Game is the matching static type. Both
 * lists must agree: a family named only in the type would compile, yet its members would be absent
 * at run time.
 */
import { awards } from './awards'
import { checks } from './checks'
import { colours } from './colours'
import { gather } from './gather'
import { gems } from './gems'
import { heroes } from './heroes'
import { items } from './items'
import { jumps } from './jumps'
import { levels } from './levels'
import { lookup } from './lookup'
import { open } from './open'
import { palace } from './palace'
import { paying } from './paying'
import { pictures } from './pictures'
import { places } from './places'
import { players } from './players'
import { racial } from './racial'
import { rules } from './rules'
import { spirits } from './spirits'
import { stars } from './stars'
import { words } from './words'

/** The families that only a player in the game needs: fetched while the start screen shows. */
export type Game = typeof awards &
  typeof checks &
  typeof colours &
  typeof gems &
  typeof heroes &
  typeof items &
  typeof jumps &
  typeof levels &
  typeof lookup &
  typeof open &
  typeof palace &
  typeof paying &
  typeof pictures &
  typeof places &
  typeof players &
  typeof racial &
  typeof rules &
  typeof spirits &
  typeof stars &
  typeof words

let installed = false

/** Gives Tools the game's families, once. */
export function install(tools: object): void {
  // A second gather into the same object would meet names it already has and throw, except under
  // hot reload. The flag belongs to the module, not to the object.
  if (installed) return
  installed = true
  gather(
    tools,
    awards,
    checks,
    colours,
    gems,
    heroes,
    items,
    jumps,
    levels,
    lookup,
    open,
    palace,
    paying,
    pictures,
    places,
    players,
    racial,
    rules,
    spirits,
    stars,
    words,
  )
}
