import { gem_type } from '#core/names/gear'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import type { Many } from '../records'
import { all_of, attributes, sum_of } from './rules'

/** A wing gem, and the kind of the hero who wears it. */
export interface WornWing {
  mid: number
  equip_gem: number
  star: number
}

/** A wing that makes all heroes stronger while its own hero wears it, or a later one of that hero's. */
export interface HeroWing extends WornWing {
  held: boolean
  /** The kinds that count for it. */
  line: number[]
}

/** Of a wing that has been left behind for a later one. */
const ALL_STARS = 7

export const worn_wings = (gems: Many<WornWing & { type: number }>): WornWing[] =>
  all_of(gems)
    .filter(({ type, mid }) => type === gem_type.wing && mid)
    .map(({ mid, equip_gem, star }) => ({ mid, equip_gem, star }))

export function hero_wings(worn: readonly WornWing[]): HeroWing[] {
  const rows = ApiTool.getAPI('WINGPMAIN')
  return rows.map(({ hero_id: mid, equip_gem_id: equip_gem }, place) => {
    const line = rows.slice(place).flatMap((row) => (row.hero_id === mid ? row.equip_gem_id : []))
    const own = worn.find((wing) => wing.mid === mid && line.includes(wing.equip_gem))
    const star = own?.equip_gem === equip_gem ? own.star : ALL_STARS
    return { mid, equip_gem, line, held: !!own, star: own ? star : 1 }
  })
}

/** What it gives to all heroes. */
export const wing_gift = ({ equip_gem, star }: WornWing): Row<'WINGPSTAR'> | undefined =>
  ApiTool.getAPINode('WINGPSTAR', { equip_gem, star }) ?? ApiTool.getAPINode('WINGPSTAR', { star })

export const hero_wings_add = (worn: readonly WornWing[]): AttrObject =>
  sum_of(hero_wings(worn), (wing) => (wing.held ? attributes(wing_gift(wing)?.add) : undefined))
