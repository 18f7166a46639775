// Each gives one note as samples around zero, its loudest part near 1.
import { noise, RATE } from './Tape'

const samples = (seconds: number) => new Float32Array(Math.ceil(seconds * RATE))

/** The first and last moments fade, so that no note clicks. */
function soften(note: Float32Array, attack: number, release: number): Float32Array {
  const first = attack * RATE
  const last = release * RATE
  for (let i = 0; i < first; i++) note[i] = (note[i] ?? 0) * (i / first)
  for (let i = 0; i < last; i++) {
    const at = note.length - 1 - i
    note[at] = (note[at] ?? 0) * (i / last)
  }
  return note
}

interface Pluck {
  /** How long it rings, in seconds. */
  ring?: number
  /** 0 is a soft finger, 1 a plectrum. */
  bright?: number
  /** Slides up into the note from so many half tones below. */
  slide?: number
}

/** One round of a string that was plucked at a seventh of its length, with a little scratching. */
function burst(round: number, bright: number, chance: () => number): Float32Array {
  const short = round / 7
  let soft = 0
  return Float32Array.from({ length: Math.round(round) }, (_, i) => {
    const pulled = i < short ? 1 : -short / (round - short)
    soft += (pulled + chance() * 0.25 - soft) * (0.12 + 0.6 * bright)
    return soft
  })
}

/** A plucked string: the shape it was pulled into runs to and fro and loses its edges on the way. */
export function string(pitch: number, { ring = 3, bright = 0.5, slide = 0 }: Pluck = {}): Float32Array {
  const note = samples(ring)
  const round = RATE / pitch
  const start = burst(round, bright, noise(Math.round(pitch * 1000)))
  const loop = new Float32Array(Math.ceil(round * 1.3) + 4)
  const decay = 0.001 ** (1 / (pitch * ring * 0.9))
  const dull = 0.5 - 0.25 * bright
  let last = 0
  for (let i = 0; i < note.length; i++) {
    const bend = slide ? 2 ** ((-slide * Math.exp(-i / (0.05 * RATE))) / 12) : 1
    const read = i - round / bend + dull + loop.length * 2
    const whole = Math.floor(read)
    const part = read % 1
    const heard = (loop[whole % loop.length] ?? 0) * (1 - part) + (loop[(whole + 1) % loop.length] ?? 0) * part
    const sample = (heard * (1 - dull) + last * dull) * decay + (start[i] ?? 0)
    last = heard
    loop[i % loop.length] = sample
    note[i] = sample
  }
  return soften(level(note), 0.001, 0.08)
}

/** A bamboo flute: a few overtones and the breath of the player; it begins to tremble when it is held. */
export function flute(pitch: number, seconds: number, { breath = 0.02, grace = 0 } = {}): Float32Array {
  const note = samples(seconds + 0.12)
  const chance = noise(Math.round(pitch * 77))
  let phase = 0
  let air = 0
  let hiss = 0
  for (let i = 0; i < note.length; i++) {
    const time = i / RATE
    const held = Math.min(1, Math.max(0, (time - 0.35) / 0.5))
    const tremble = Math.sin(2 * Math.PI * 5.1 * time) * held
    const half = 0.12 * tremble + (time < 0.07 ? grace : 0) - 0.35 * Math.exp(-time / 0.03)
    phase += (2 * Math.PI * pitch * 2 ** (half / 12)) / RATE
    air += (chance() - air) * 0.2
    hiss += (air - hiss) * 0.06
    const tone = Math.sin(phase) + 0.28 * Math.sin(2 * phase) + 0.13 * Math.sin(3 * phase) + 0.04 * Math.sin(4 * phase)
    note[i] = (tone * 0.7 * (1 + 0.12 * tremble) + (air - hiss) * breath * 3) * (0.82 + 0.18 * Math.exp(-time / 0.3))
  }
  return soften(note, 0.06, 0.14)
}

/** Partials of a struck piece of metal or wood: how high, how loud, and how many seconds each rings. */
type Partial = readonly [height: number, volume: number, ring: number]

function struck(pitch: number, partials: readonly Partial[], attack = 0.0015): Float32Array {
  const note = samples(Math.max(...partials.map(([, , ring]) => ring)) * 1.6)
  for (const [height, volume, ring] of partials)
    for (let i = 0; i < note.length; i++) {
      const time = i / RATE
      note[i] = (note[i] ?? 0) + volume * Math.exp((-4 * time) / ring) * Math.sin(2 * Math.PI * pitch * height * time)
    }
  return soften(level(note), attack, 0.02)
}

/** A small gong of a frame of them. */
export const chime = (pitch: number, ring = 2): Float32Array =>
  struck(pitch, [
    [1, 1, ring],
    [2.01, 0.35, ring * 0.6],
    [2.76, 0.22, ring * 0.45],
    [5.4, 0.1, ring * 0.2],
  ])

/** A hollow wooden block. */
export const block = (pitch: number): Float32Array =>
  struck(pitch, [
    [1, 1, 0.09],
    [1.62, 0.5, 0.06],
    [2.9, 0.2, 0.03],
  ])

/** A drum whose skin gives way: the pitch falls. */
export function drum(pitch: number, ring = 0.7): Float32Array {
  const note = samples(ring * 1.5)
  const chance = noise(Math.round(pitch * 13))
  let phase = 0
  let skin = 0
  for (let i = 0; i < note.length; i++) {
    const time = i / RATE
    phase += (2 * Math.PI * pitch * (1 + 0.9 * Math.exp(-time / 0.035))) / RATE
    skin += (chance() - skin) * 0.12
    note[i] = Math.sin(phase) * Math.exp((-4 * time) / ring) + skin * 1.4 * Math.exp(-time / 0.018)
  }
  return soften(level(note), 0.002, 0.03)
}

/** Air that is cut: noise around a pitch that moves from one to the other. */
export function whoosh(from: number, to: number, seconds: number, width = 0.35): Float32Array {
  const note = samples(seconds)
  const chance = noise(Math.round(from + to))
  let low = 0
  let band = 0
  for (let i = 0; i < note.length; i++) {
    const share = i / note.length
    const pitch = from * (to / from) ** share
    const step = 2 * Math.sin((Math.PI * Math.min(pitch, RATE / 7)) / RATE)
    const high = chance() - low - width * band
    band += step * high
    low += step * band
    note[i] = band * Math.sin(Math.PI * share ** 0.6) ** 2
  }
  return soften(level(note), 0.004, 0.02)
}

/** As loud as every other note. */
function level(note: Float32Array): Float32Array {
  const peak = note.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0) || 1
  return note.map((sample) => sample / peak)
}
