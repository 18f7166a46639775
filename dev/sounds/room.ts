import { RATE, Tape } from './Tape'

/** Walls at different distances, so that no echo can be told from the others. In ms. */
const WALLS = [29.7, 37.1, 41.1, 43.7, 53.3, 59.9, 67.3, 73.1]

/**
 * Puts what is on a tape into a room. An endless tape runs through twice, so that the room already rings from the end when
 * it begins.
 */
export function room(tape: Tape, wet: number, { seconds = 1.6, endless = false } = {}): Tape {
  const lines = WALLS.map((ms) => new Float32Array(Math.round((ms / 1000) * RATE)))
  const keep = lines.map((line) => 0.001 ** (line.length / RATE / seconds))
  const dull = new Float32Array(lines.length)
  const places = lines.map(() => 0)
  const out = new Tape(tape.seconds)
  const { length } = tape.left
  for (let i = endless ? -length : 0; i < length; i++) {
    const at = (i + length) % length
    const dry = [tape.left[at] ?? 0, tape.right[at] ?? 0]
    const heard = lines.map((line, n) => line[places[n] ?? 0] ?? 0)
    const sum = heard.reduce((all, one) => all + one, 0) * (2 / lines.length)
    const sides = [0, 0]
    lines.forEach((line, n) => {
      const echo = heard[n] ?? 0
      const side = n % 2
      sides[side] = (sides[side] ?? 0) + echo
      dull[n] = (dull[n] ?? 0) + (echo - sum - (dull[n] ?? 0)) * 0.55
      line[places[n] ?? 0] = (dull[n] ?? 0) * (keep[n] ?? 0) + (dry[side] ?? 0) * 0.5
      places[n] = ((places[n] ?? 0) + 1) % line.length
    })
    if (i < 0) continue
    out.left[i] = (dry[0] ?? 0) + (sides[0] ?? 0) * wet
    out.right[i] = (dry[1] ?? 0) + (sides[1] ?? 0) * wet
  }
  return out
}
