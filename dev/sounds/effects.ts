/*
 * Mixes the game's short effects and its endless loops from synthesised voices. Each sound is a
 * list of voices with a start second and a volume; `make` and `endless` lay them on a Tape, pass
 * it through `room` and set the final peak. The two tables hold functions, so a tape is mixed only
 * when its entry is called, and anew on each call.
 */
import { block, chime, drum, string, whoosh } from './instruments'
import { room } from './room'
import { pitch } from './score'
import { Tape } from './Tape'

const D = 587.33

/** Something that sounds at a second, so loud. */
type Sound = [voice: Float32Array, second?: number, volume?: number]

/** `peak`: how loud it is among the others. */
const make =
  (peak: number, seconds: number, wet: number, ...sounds: Sound[]) =>
  (): Tape => {
    // This tape is not endless: whatever a voice still holds after `seconds` is cut off.
    const tape = new Tape(seconds)
    sounds.forEach(([voice, second = 0, volume = 1], i) => {
      // With three or more sounds, their place in the list spreads them: five get -0.3, 0, 0.3,
      // -0.3 and 0. One or two stay in the middle. Inserting a sound therefore moves those after
      // it.
      tape.add(voice, second, volume, sounds.length > 2 ? ((i % 3) - 1) * 0.3 : 0)
    })
    // The level is set last, so that the peak holds for what `room` returns. Volumes in the list
    // thus matter only relative to each other.
    return room(tape, wet, { seconds: 1 }).level(peak)
  }

const pluck = (height: number, bright = 0.5, ring = 1.4) => string(pitch(D, height), { ring, bright })
/**
 * `run` hands over the height alone, so `bell` given by itself rings for its default 1.2; another
 * ring needs an arrow function.
 */
const bell = (height: number, ring = 1.2) => chime(pitch(D, height), ring)

/** Notes one after another, `step` seconds apart. */
const run = (heights: number[], step: number, voice: (height: number) => Float32Array, volume = 0.6): Sound[] =>
  heights.map((height, i) => [voice(height), i * step, volume * (0.8 + (0.2 * i) / heights.length)])

/** Both ends meet: what is heard without end has no seam. */
function endless(peak: number, seconds: number, wet: number, sounds: readonly Sound[]): Tape {
  // A voice that passes the end goes on at the beginning of this tape, and `room` is told the same
  // below.
  const tape = new Tape(seconds, true)
  for (const [place, [voice, second = 0, volume = 1]] of sounds.entries())
    tape.add(voice, second, volume, ((place % 3) - 1) * 0.5)
  return room(tape, wet, { seconds: 1, endless: true }).level(peak)
}

/** Three hooves touch the ground one after the other, then all four are in the air. */
const stride = (start: number, height: number, volume: number): Sound[] =>
  [0, 0.1, 0.19].flatMap((later, hoof): Sound[] => [
    [drum(height + 12 * hoof, 0.12), start + later, volume * (0.6 + 0.2 * hoof)],
    [block(2.6 * height), start + later, volume * 0.16],
  ])

/** A wave runs up the shore and draws back over the pebbles. */
const wave = (start: number, height: number): Sound[] => [
  [whoosh(240, height, 2.6, 0.9), start, 0.8],
  [whoosh(height * 1.6, 500, 2.8, 1.1), start + 1.9, 0.4],
]

/** Heard for as long as something lasts. */
export const LOOPS: Record<string, () => Tape> = {
  // Four strides 0.45 apart fill exactly 1.8 seconds, so the beat runs evenly over the seam;
  // change the one with the other. A second set follows each by 0.17 at half the volume.
  hooves: () =>
    endless(
      0.55,
      1.8,
      0.1,
      [0, 0.45, 0.9, 1.35].flatMap((at) => [...stride(at, 96, 1), ...stride(at + 0.17, 118, 0.5)]),
    ),
  // The waves start 4.3, 3.9 and, over the seam, 3.8 seconds apart, so the gap at the join is like
  // the others.
  surf: () => endless(0.35, 12, 0.2, [...wave(0, 900), ...wave(4.3, 700), ...wave(8.2, 1050)]),
}

/**
 * The voices here are arguments of `make`, so they are computed once when the module loads, unlike
 * those of the loops, which are made on each call. The volumes of a `run` rise but stay below the
 * given one: three notes at 0.6 get 0.48, 0.52 and 0.56. In `victory` the last run is moved by 0.6
 * seconds, so its bells start at 0.6, 0.7 and 0.8, the first together with the third drum and the
 * chord.
 */
export const EFFECTS: Record<string, () => Tape> = {
  tap: make(0.3, 0.18, 0.06, [block(1250), 0, 0.55], [pluck(12, 0.3, 0.16), 0, 0.25]),
  open: make(
    0.35,
    0.7,
    0.2,
    [whoosh(500, 2200, 0.22), 0, 0.14],
    ...run([0, 7, 12], 0.055, (height) => pluck(height, 0.4, 0.8), 0.4),
  ),
  close: make(
    0.3,
    0.55,
    0.18,
    [whoosh(1800, 420, 0.2), 0, 0.14],
    ...run([7, 0], 0.06, (height) => pluck(height, 0.3, 0.6), 0.36),
  ),
  error: make(0.4, 0.5, 0.1, [block(420), 0, 0.7], [block(350), 0.13, 0.8]),
  reward: make(
    0.55,
    1.8,
    0.35,
    ...run([0, 4, 7, 12, 16], 0.07, (height) => pluck(height, 0.6)),
    ...run([12, 19, 24], 0.12, bell, 0.16),
  ),
  levelup: make(
    0.65,
    2.4,
    0.35,
    [drum(92, 0.6), 0, 0.5],
    ...run([-12, -8, -5, 0, 4, 7, 9, 12], 0.065, (height) => pluck(height, 0.65)),
    ...run([12, 16, 19, 24], 0.13, (height) => bell(height, 1.8), 0.18),
  ),
  hit: make(0.6, 0.5, 0.12, [whoosh(2600, 700, 0.12), 0, 0.4], [drum(118, 0.28), 0.05, 0.8], [block(620), 0.055, 0.3]),
  slash: make(0.5, 0.5, 0.15, [whoosh(900, 5200, 0.26, 0.25), 0, 0.6], [chime(2900, 0.35), 0.1, 0.06]),
  cast: make(
    0.5,
    1.1,
    0.35,
    [whoosh(300, 2400, 0.6), 0, 0.26],
    ...run([0, 7, 14, 19], 0.07, (height) => bell(height, 0.9), 0.2),
  ),
  splash: make(
    0.45,
    0.9,
    0.2,
    [whoosh(900, 260, 0.14, 0.5), 0, 0.8],
    [whoosh(3200, 900, 0.5, 0.6), 0.05, 0.5],
    ...[620, 840, 730, 1100].map((height, i): Sound => [chime(height, 0.06), 0.12 + 0.07 * i, 0.16]),
  ),
  heal: make(0.5, 1.6, 0.4, ...run([7, 9, 12, 16, 19], 0.09, (height) => bell(height, 1.3), 0.28), [
    pluck(0, 0.3),
    0,
    0.35,
  ]),
  victory: make(
    0.75,
    3,
    0.35,
    [drum(70, 0.8), 0, 0.7],
    [drum(70, 0.8), 0.3, 0.5],
    [drum(62, 1), 0.6, 0.9],
    ...run([0, 4, 7], 0.15, (height) => pluck(height, 0.8), 0.6),
    ...([0, 7, 12, 16].map((height) => [pluck(height, 0.7, 2.4), 0.6, 0.42]) as Sound[]),
    ...run([12, 19, 24], 0.1, (height) => bell(height, 2.2), 0.13).map(
      ([voice, second = 0, volume]): Sound => [voice, second + 0.6, volume],
    ),
  ),
  defeat: make(
    0.65,
    2.8,
    0.4,
    [drum(54, 1.2), 0, 0.7],
    ...run([9, 7, 4, 2, -3], 0.26, (height) => pluck(height - 12, 0.3, 2), 0.6),
    [drum(48, 1.4), 1.05, 0.5],
  ),
}
