/** Samples a second of everything that is made here. */
export const RATE = 44100

/** Draws of chance that are the same on every run. */
export function noise(seed: number): () => number {
  let state = seed >>> 0 || 1
  return () => {
    state ^= state << 13
    state ^= state >>> 17
    state ^= state << 5
    return (state >>> 0) / 2 ** 31 - 1
  }
}

/** Two channels of sound. On an endless tape what rings on beyond the end is heard again at the beginning. */
export class Tape {
  readonly left: Float32Array
  readonly right: Float32Array

  constructor(
    readonly seconds: number,
    private readonly endless = false,
  ) {
    this.left = new Float32Array(Math.round(seconds * RATE))
    this.right = new Float32Array(this.left.length)
  }

  /** Adds a voice from this second on; `pan` goes from -1, left, to 1. */
  add(voice: Float32Array, second: number, volume = 1, pan = 0): void {
    const { length } = this.left
    const start = Math.round(second * RATE)
    const angle = ((pan + 1) * Math.PI) / 4
    const left = volume * Math.cos(angle)
    const right = volume * Math.sin(angle)
    for (let i = 0; i < voice.length; i++) {
      if (start + i >= length && !this.endless) break
      const at = (start + i) % length
      const sample = voice[i] ?? 0
      this.left[at] = (this.left[at] ?? 0) + sample * left
      this.right[at] = (this.right[at] ?? 0) + sample * right
    }
  }

  /** Makes the whole tape louder or softer, so that its loudest sample is `peak`; 1 is the most there can be. */
  level(peak: number): this {
    const sides = [this.left, this.right]
    const loudest = Math.max(...sides.map((side) => side.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0)))
    for (const side of sides) for (let i = 0; i < side.length; i++) side[i] = ((side[i] ?? 0) * peak) / (loudest || 1)
    return this
  }
}
