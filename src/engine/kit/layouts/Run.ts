/**
 * Lengths laid end to end, most of which may not be known: those count as long as the first one that was.
 * Sums are kept up to the last change, so moving about costs what lies near, not what there is.
 */
export class Run {
  /** `NaN` where nothing is known. */
  private lengths: number[] = []
  private starts = [0]
  /** `starts` is right up to this index. */
  private summed = 0
  private known = 0
  private knownLength = 0
  private guess = 0
  private gap = 0

  /** All there is, with the gaps between. */
  get length(): number {
    const { lengths, known, knownLength, guess, gap } = this
    return knownLength + (lengths.length - known) * guess + gap * Math.max(0, lengths.length - 1)
  }

  /** Lengths that were known stay. */
  resize(count: number, gap: number): void {
    for (const length of this.lengths.splice(count)) this.count(length, -1)
    while (this.lengths.length < count) this.lengths.push(Number.NaN)
    this.summed = gap === this.gap ? Math.min(this.summed, count) : 0
    this.gap = gap
  }

  set(index: number, length: number): void {
    const before = this.lengthOf(index)
    if (!this.known) {
      this.summed = 0
      this.guess = length
    }
    this.count(this.lengths[index] ?? 0, -1)
    this.count(length, 1)
    this.lengths[index] = length
    if (length !== before) this.summed = Math.min(this.summed, index)
  }

  /** Where `index` begins. */
  start(index: number): number {
    for (; this.summed < index; this.summed++)
      this.starts[this.summed + 1] = (this.starts[this.summed] ?? 0) + this.lengthOf(this.summed) + this.gap
    return this.starts[index] ?? 0
  }

  /** Where `index` ends. */
  end(index: number): number {
    return this.start(index) + this.lengthOf(index)
  }

  /** The one that covers `position`, or the nearest; the first one as long as no length is known. */
  at(position: number): number {
    if (!this.known) return 0
    let high = 0
    const last = this.lengths.length - 1
    while (high < last && this.start(high) <= position) high = Math.min(last, Math.max(high + 1, this.summed))
    let low = 0
    while (low < high) {
      const middle = (low + high + 1) >> 1
      if (this.start(middle) <= position) low = middle
      else high = middle - 1
    }
    return low
  }

  private lengthOf(index: number): number {
    const length = this.lengths[index]
    return length === undefined || Number.isNaN(length) ? this.guess : length
  }

  private count(length: number, sign: number): void {
    if (Number.isNaN(length)) return
    this.known += sign
    this.knownLength += sign * length
  }
}
