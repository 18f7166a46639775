/** Whether a villa can be furnished like that. The server asks it of each layout that comes. */

import { cells_of, count_units, ground_of, is_paper, piece_of, type Unit } from './layout'
import { BYUIMap } from './map'

/** Every piece is hers, inside the room, and on no other; there is one wall and one floor. */
export function is_sound(units: readonly Unit[], owned: (id: number) => number): boolean {
  const counts = Object.entries(count_units(units))
  if (counts.some(([id, num]) => num > owned(Number(id)))) return false
  const papers = units.flatMap(({ id }) => {
    const piece = piece_of(id)
    return piece && is_paper(piece) ? piece.type : []
  })
  if (new Set(papers).size < papers.length) return false
  const map = new BYUIMap()
  return units.every((unit) => {
    const piece = piece_of(unit.id)
    if (!piece || (unit.flip !== 0 && unit.flip !== 1)) return false
    if (is_paper(piece)) return true
    const place = cells_of(piece, unit)
    const where = ground_of(piece, unit.flip)
    if (!map.fits(place, where)) return false
    map.set_floor_data(place, where)
    return true
  })
}
