/** Who wears which piece of a line, and what sits in its resonance slots. A piece is worn, slotted or free. */
import { jqgz_state } from '#core/names/gear'

export interface WornPiece {
  id: number
  quality: number
  level: number
  star: number
  talent_star: number
  /** Resonance slots that are open. */
  hole_num: number
  /** The kind of the hero who wears it, or 0. */
  mid: number
}

export interface Armoury {
  infos: Record<string, WornPiece>
  /** By main piece, the pieces in its slots. */
  relation: Record<string, number[]>
}

export const SLOTS = 4
export const TOP_STAR = 7

export const new_piece = ({ id, quality }: { id: number; quality: number }): WornPiece => ({
  id,
  quality,
  level: 1,
  star: 1,
  talent_star: 0,
  hole_num: 0,
  mid: 0,
})

/** Below the last star the talent stars stay behind the stars. */
export const talent_cap = ({ star }: { star: number }): number => (star < TOP_STAR ? star : Infinity)

export const worn_by = ({ infos }: Armoury, mid: number): WornPiece | undefined =>
  Object.values(infos).find((piece) => piece.mid === mid)

export const slotted_in = ({ infos, relation }: Armoury, main: number): WornPiece[] =>
  (relation[main] ?? []).flatMap((id) => infos[id] ?? [])

const main_of = ({ infos, relation }: Armoury, id: number): WornPiece | undefined =>
  Object.values(infos).find((main) => relation[main.id]?.includes(id))

/** The hero who wears the piece, or the one that it sits in; 0 for a free one. */
export const user_of = (own: Armoury, { id, mid }: WornPiece): number => mid || (main_of(own, id)?.mid ?? 0)

/** Takes it off its hero, which empties its slots, or out of its slot. */
export function release(own: Armoury, piece: WornPiece): void {
  const main = main_of(own, piece.id)
  if (main) own.relation[main.id] = (own.relation[main.id] ?? []).filter((id) => id !== piece.id)
  delete own.relation[piece.id]
  piece.mid = 0
}

export function wear(own: Armoury, piece: WornPiece, mid: number): void {
  const old = worn_by(own, mid)
  if (old === piece) return
  if (old) release(own, old)
  release(own, piece)
  piece.mid = mid
}

/** Into the place of the old one, or else the next slot. */
export function socket(own: Armoury, main: WornPiece, piece: WornPiece, old = 0): void {
  release(own, piece)
  const held = own.relation[main.id] ?? []
  own.relation[main.id] = held.includes(old) ? held.with(held.indexOf(old), piece.id) : [...held, piece.id]
}

/** Of an open, empty slot that takes qualities up to the cap. */
export function empty_slot_state(own: Armoury, cap: number): jqgz_state {
  const fit = Object.values(own.infos).filter(({ quality }) => quality <= cap)
  if (fit.some((piece) => !user_of(own, piece))) return jqgz_state.can_equiped_directly
  return fit.length ? jqgz_state.can_equiped : jqgz_state.no_choose
}
