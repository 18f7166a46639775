/** What the player has of one thing that can be broken down. */
export interface Piece {
  id: number
  /** How many she has. */
  num: number
  /** The soul that one of it gives. */
  soul: number
  /** Its talent, its quality or its kind, by which she filters. */
  type: number
}

/** How much of what is broken down. It outlasts filtering, and never exceeds what she has nor the most at once. */
export class BreakdownChoice {
  private readonly chosen = new Map<number, { piece: Piece; num: number }>()

  constructor(readonly most: number) {}

  count(id: number): number {
    return this.chosen.get(id)?.num ?? 0
  }

  get total(): number {
    return this.sum(() => 1)
  }
  /** What the chosen pieces become. */
  get souls(): number {
    return this.sum(({ soul }) => soul)
  }
  /** Those of which she gives any, by rising id. */
  get pieces(): Piece[] {
    return [...this.chosen.values()].map(({ piece }) => piece).sort((a, b) => a.id - b.id)
  }
  get counts(): Record<string, number> {
    return Object.fromEntries(this.pieces.map(({ id }) => [id, this.count(id)]))
  }

  /** Chooses so many of a piece, or as many as there is room for: answers whether it had room. */
  set(piece: Piece, wanted: number): boolean {
    const room = this.most - this.total + this.count(piece.id)
    const num = Math.max(0, Math.min(wanted, piece.num, room))
    if (num) this.chosen.set(piece.id, { piece, num })
    else this.chosen.delete(piece.id)
    return wanted <= room
  }

  /** Chooses all of these, one after another while there is room: answers how many more that are. */
  take(pieces: readonly Piece[]): number {
    const before = this.total
    for (const piece of pieces) this.set(piece, piece.num)
    return this.total - before
  }

  clear(): void {
    this.chosen.clear()
  }

  private sum(worth: (piece: Piece) => number): number {
    return [...this.chosen.values()].reduce((sum, { piece, num }) => sum + num * worth(piece), 0)
  }
}
