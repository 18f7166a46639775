/** The contraptions and combat arts that a player owns. */
import { type Armoury, new_piece, type WornPiece } from '#hero/state/gear/wearing'
import { JQ, kind_of, type WornLine, ZF } from '#hero/state/gear/worn_lines'
import { starting } from './accounts'
import { is_resident } from './others'
import { corner, type Player } from './World'

/** By kind of piece. Heroes 120 and 183 stand in the lineups of these players. */
const VETERAN: Record<number, Partial<WornPiece>> = { 1: { mid: 120, level: 18, star: 2 }, 4: {} }
const TOP: typeof VETERAN = {
  1: { level: 60, star: 7, talent_star: 14 },
  2: { level: 30, star: 3 },
  4: {},
  6: { mid: 183, level: 45, star: 4, talent_star: 2, hole_num: 2 },
}

function furnished(player: Player, line: WornLine): Armoury {
  const grown = is_resident(player) ? {} : starting(player, { fresh: {}, veteran: VETERAN, top: TOP })
  const pieces = Object.entries(grown).flatMap(([id, fields]) => {
    const kind = kind_of(line, id)
    return kind ? [[id, { ...new_piece(kind), ...fields }]] : []
  })
  return { infos: Object.fromEntries(pieces), relation: grown === TOP ? { 6: [1] } : {} }
}

/** Change them in place. */
export const armouries = corner('armouries', (player) => ({ jq: furnished(player, JQ), zf: furnished(player, ZF) }))
