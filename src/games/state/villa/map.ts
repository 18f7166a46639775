import { chance } from '#core/chance'
import type { Place } from '#engine/display/depth'
import { cells_of, ground, ground_of, HIGH, piece_of, SIDE, type Unit } from './layout'

export interface Spot {
  x: number
  y: number
}

/** The ways out of a cell, in the order in which they are looked at. */
const WAYS: readonly (readonly [dx: number, dy: number])[] = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
]
/** A stroll has at least so many cells, and up to so many more. */
const SHORTEST = 2
const LONGER = 4

const GROUNDS = [ground.furniture, ground.rugs, ground.right_wall, ground.left_wall]
const high = (where: ground): number => (where === ground.right_wall || where === ground.left_wall ? HIGH : SIDE)

/** Which cells of a villa are taken. Rugs lie under furniture, and each wall is by itself. */
export class BYUIMap {
  private readonly taken = new Map(GROUNDS.map((where) => [where, new Set<number>()]))

  constructor(units: readonly Unit[] = []) {
    for (const unit of units) {
      const piece = piece_of(unit.id)
      if (piece) this.set_floor_data(cells_of(piece, unit), ground_of(piece, unit.flip))
    }
  }

  set_floor_data(place: Place, where = ground.furniture): void {
    for (const { x, y } of cells_in(place)) this.taken.get(where)?.add(cell2num(x, y))
  }

  get_cell(x: number, y: number, where = ground.furniture): boolean {
    return !!this.taken.get(where)?.has(cell2num(x, y))
  }

  /** Could it stand there: inside the room, and on nothing else? */
  fits(place: Place, where: ground): boolean {
    const inside =
      place.x >= 1 && place.y >= 1 && place.x + place.x0 <= SIDE + 1 && place.y + place.y0 <= high(where) + 1
    return inside && cells_in(place).every(({ x, y }) => !this.get_cell(x, y, where))
  }

  /** Free cells, row by row. */
  free(where = ground.furniture): Spot[] {
    const all = cells_in({ x: 1, y: 1, x0: SIDE, y0: high(where) })
    return all.filter(({ x, y }) => !this.get_cell(x, y, where))
  }

  get surplus(): number {
    return SIDE * SIDE - (this.taken.get(ground.furniture)?.size ?? 0)
  }

  get_random_cell(): Spot | undefined {
    return chance.pick(this.free())
  }

  /** Where somebody can go from there; back only when there is no other way. */
  get_neighbor({ x, y }: Spot, before?: Spot): Spot[] {
    const free = WAYS.map(([dx, dy]) => ({ x: x + dx, y: y + dy })).filter((cell) => this.walkable(cell))
    const onward = free.filter((cell) => cell.x !== before?.x || cell.y !== before.y)
    return onward.length ? onward : free
  }

  /** A stroll from there: where she turns, and where she stops. */
  get_steps(start: Spot): Spot[] {
    const length = SHORTEST + Math.ceil(LONGER * chance.next())
    const path = [start]
    while (path.length < length) {
      const last = path.at(-1) ?? start
      const before = path.at(-2)
      const to = chance.pick(this.get_neighbor(last, before))
      if (!to) break
      const dx = to.x - last.x
      const dy = to.y - last.y
      for (let cell: Spot = to; path.length < length && this.walkable(cell); cell = { x: cell.x + dx, y: cell.y + dy })
        path.push(cell)
    }
    return path.slice(1).filter((cell, place, way) => !goes_on(way[place - 1] ?? start, cell, way[place + 1]))
  }

  private walkable({ x, y }: Spot): boolean {
    return x >= 1 && y >= 1 && x <= SIDE && y <= SIDE && !this.get_cell(x, y)
  }
}

const cell2num = (x: number, y: number): number => x + (SIDE + 1) * y

const cells_in = ({ x, y, x0, y0 }: Place): Spot[] =>
  Array.from({ length: x0 * y0 }, (_, place) => ({ x: x + (place % x0), y: y + Math.floor(place / x0) }))

/** She passes that cell without turning. */
const goes_on = (from: Spot, cell: Spot, to?: Spot): boolean =>
  !!to && cell.x - from.x === to.x - cell.x && cell.y - from.y === to.y - cell.y
