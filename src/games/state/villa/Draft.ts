import type { unit_type } from '#core/names/activity'
import {
  cells_of,
  clamped,
  count_units,
  ground,
  ground_of,
  hangs,
  is_paper,
  type Piece,
  piece_of,
  read_layout,
  SIDE,
  type Unit,
  worth_of,
  write_layout,
} from './layout'
import { BYUIMap } from './map'

/** So many cells are left for her to walk on. */
const AISLE = 5
const MIDDLE = SIDE / 2

/** A villa while it is being furnished: what has its place, and the one piece in her hand. */
export class Draft {
  private touched = false
  held: Unit | undefined
  /** Papers among them. */
  private placed: readonly Unit[] = []
  /** The cells that they take. */
  map = new BYUIMap()

  constructor(layout: string) {
    this.arrange(read_layout(layout))
  }

  private arrange(placed: readonly Unit[]): void {
    this.placed = placed
    this.map = new BYUIMap(placed)
  }

  /** It is no longer what has been saved, or she is about to change it. */
  get changed(): boolean {
    return this.touched || !!this.held
  }

  /** What has its place. */
  get units(): readonly Unit[] {
    return this.placed
  }

  /** All that is seen: a paper that she tries hides the one before. */
  get shown(): Unit[] {
    const { held } = this
    const paper = held && piece_of(held.id)
    const others =
      paper && is_paper(paper) ? this.placed.filter(({ id }) => piece_of(id)?.type !== paper.type) : this.placed
    return held ? [...others, held] : [...others]
  }

  get text(): string {
    return write_layout(this.placed)
  }

  get worth(): number {
    return worth_of(this.shown)
  }

  /** How many of each piece are not in store. */
  get used(): Record<number, number> {
    return count_units(this.held ? [...this.placed, this.held] : this.placed)
  }

  /** The cells under the piece in hand are not free. */
  get blocked(): boolean {
    const { held } = this
    const piece = held && piece_of(held.id)
    if (!piece || is_paper(piece)) return false
    return !this.map.fits(cells_of(piece, held), ground_of(piece, held.flip))
  }

  /** Takes one from the store. False when there is no room for it. */
  hold(id: number): boolean {
    const piece = piece_of(id)
    if (!piece) return false
    const stands = ground_of(piece, 0) === ground.furniture
    if (stands && piece.length * piece.width + AISLE >= this.map.surplus) return false
    this.held = is_paper(piece) ? { id, x: 0, y: 0, flip: 0 } : this.place_for(piece)
    return true
  }

  /** Takes up what stands there. */
  pick(unit: Unit): void {
    this.arrange(this.placed.filter((each) => each !== unit))
    this.held = unit
    this.touched = true
  }

  /** To that cell, or as near to it as the room allows. False when it is there already. */
  move(to: { x: number; y: number; flip?: number }): boolean {
    const { held } = this
    const piece = held && piece_of(held.id)
    if (!piece || is_paper(piece)) return false
    const { x, y, flip } = held
    Object.assign(held, clamped(piece, { ...held, x: to.x, y: to.y, flip: hangs(piece) ? (to.flip ?? flip) : flip }))
    return held.x !== x || held.y !== y || held.flip !== flip
  }

  turn(): void {
    const { held } = this
    const piece = held && piece_of(held.id)
    if (held && piece && !hangs(piece)) Object.assign(held, clamped(piece, { ...held, flip: 1 - held.flip }))
  }

  /** Leaves it where it is. False when something is in the way. */
  put(): boolean {
    if (!this.held || this.blocked) return false
    this.arrange(this.shown)
    this.held = undefined
    this.touched = true
    return true
  }

  /** Back into the store; of a paper, the one before it is seen again. */
  stow(): void {
    this.held = undefined
  }

  /** The wall or floor that came with the house. */
  strip(type: unit_type.qiangzhi | unit_type.diban): void {
    this.arrange(this.placed.filter(({ id }) => piece_of(id)?.type !== type))
    this.held = undefined
    this.touched = true
  }

  clear(): void {
    this.arrange([])
    this.held = undefined
    this.touched = true
  }

  /** Free cells for it, the nearest to the middle; without any, the middle itself. */
  private place_for(piece: Piece): Unit {
    const { map } = this
    const middle = { id: piece.id, x: MIDDLE, y: hangs(piece) ? 2 : MIDDLE, flip: 0 }
    const walls = hangs(piece) ? [0, 1] : [0]
    const free = walls.flatMap((flip) => {
      const where = ground_of(piece, flip)
      return map
        .free(where)
        .map(({ x, y }) => ({ ...middle, x, y, flip }))
        .filter((unit) => map.fits(cells_of(piece, unit), where))
    })
    const away = ({ x, y, flip }: Unit) => Math.abs(x - middle.x) + Math.abs(y - middle.y) + flip * SIDE
    return free.sort((a, b) => away(a) - away(b))[0] ?? clamped(piece, middle)
  }
}
