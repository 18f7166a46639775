import type { Rows } from '#core/tables/rows/Rows'
import type { AttrObject } from '../../attr/keys'
import type { GrownHero, Side } from '../records'
import { get_quality_add } from './equipment'

/**
 * One system that makes a unit stronger. The keys of what it `adds` are attributes, alone for an amount or with "_mul"
 * for a fraction; "#pvp" and "#pvp_mul" count only between players. It reads its arguments and its tables, no proxy.
 */
export interface Source<Of extends unknown[]> {
  /** Its name in the log of a sum; `attr20` of the texts has what the player reads. */
  label: string
  tables: readonly (keyof Rows)[]
  adds(...of: Of): AttrObject | undefined
}

/** What a hero has of its own. */
export const HERO_SOURCES: readonly Source<[hero: GrownHero, side: Side]>[] = [
  { label: 'quality', tables: ['EQUIP', 'QUALITYADD'], adds: (hero) => get_quality_add(hero) },
]
