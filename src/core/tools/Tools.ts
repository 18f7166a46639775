import { clock } from './clock'
import { fronts } from './fronts'
import { gather } from './gather'

type Start = typeof clock & typeof fronts

/**
 * What every view and proxy calls. Gathered from families, a file each in this folder: an object literal without `this`
 * whose functions state their result type. Families import each other's objects, never this one.
 */
export const Tools = gather({} as Start, clock, fronts)
