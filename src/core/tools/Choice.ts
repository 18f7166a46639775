/** What the player has picked from a list, by id: it outlasts paging, sorting and filtering. */
export class Choice<Id = number> {
  private readonly chosen: Set<Id>

  constructor(
    readonly most: number,
    ids: readonly Id[] = [],
  ) {
    this.chosen = new Set(ids.slice(0, most))
  }

  /** In the order of choice. */
  get ids(): Id[] {
    return [...this.chosen]
  }

  get size(): number {
    return this.chosen.size
  }

  has(id: Id): boolean {
    return this.chosen.has(id)
  }

  /** A tap on it. Where only one may be chosen, another takes its place. */
  toggle(id: Id): 'chosen' | 'dropped' | 'full' {
    if (this.chosen.delete(id)) return 'dropped'
    if (this.most === 1) this.clear()
    if (this.size >= this.most) return 'full'
    this.chosen.add(id)
    return 'chosen'
  }

  clear(): void {
    this.chosen.clear()
  }
}
