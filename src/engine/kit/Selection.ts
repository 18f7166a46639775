/** Which records of a list are chosen, by index, in the order of choice. */
export class Selection {
  multiple = false
  private chosen: readonly number[] = []

  get indices(): readonly number[] {
    return this.chosen
  }

  set indices(value: readonly number[]) {
    this.chosen = [...new Set(value)]
  }

  /** The first one, or -1. */
  get index(): number {
    return this.chosen[0] ?? -1
  }

  has(index: number): boolean {
    return this.chosen.includes(index)
  }

  /** What a tap on `index` leads to. */
  tapped(index: number): readonly number[] {
    if (!this.multiple) return [index]
    return this.has(index) ? this.chosen.filter((other) => other !== index) : [...this.chosen, index]
  }

  /** The records changed: those that are still there stay chosen. */
  move(to: (index: number) => number): void {
    this.chosen = this.chosen.map(to).filter((index) => index >= 0)
  }
}
