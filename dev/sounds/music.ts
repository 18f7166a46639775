import { block, chime, drum, flute, string } from './instruments'
import { room } from './room'
import { type Note, notes, pitch } from './score'
import { noise, Tape } from './Tape'

/** Each piece lasts whole seconds and ends where it begins. */
const LENGTH = 48
const PEAK = 0.8

/** A player is never quite on time and never quite as loud. */
const human = (seed: number) => {
  const chance = noise(seed)
  return { late: () => (chance() + 1) * 0.007, loud: () => 1 + chance() * 0.12 }
}

type Play = (note: Note, second: number, loud: number) => void

function perform(melody: string[], beat: number, seed: number, play: Play): void {
  const { late, loud } = human(seed)
  for (const note of notes(melody.join(' '))) play(note, note.beat * beat + late(), loud())
}

/** The first note of the key, and seconds for a beat. */
const MORNING = { key: 293.66, beat: 0.75 }
const REST = '0:16'
const QUESTION = '3:1.5 5:.5 6 5 | 3 2:.5 3:.5 1:2 | 6, 1 2:1.5 3:.5 | 2:4'
const ANSWER = "3:1.5 5:.5 6 1' | 6 5:.5 6:.5 3:2 | 5 3:.5 2:.5 1 2 | 1:4"
const FAR = "1':1.5 6:.5 1' 2' | 6 5 3:2 | 5:1.5 6:.5 3 2 | 3:.5 5:.5 2:3"
const HOME = "3:1.5 5:.5 6 5 | 1' 6:.5 5:.5 3:2 | 2 3:.5 5:.5 2 6, | 1:4"

/** One root a bar, spread over the low strings. */
function ground(tape: Tape, { key, beat }: typeof MORNING): void {
  const { late, loud } = human(23)
  notes('1 1 6, 2 | 1 6, 5, 1 | 1 6, 3 5, | 1 6, 2 1').forEach(({ height }, bar) => {
    ;[-24, -17, -12, -5, 0, -5, -12, -17].forEach((above, i) => {
      const second = (bar * 4 + i / 2) * beat + late()
      const volume = (i ? 0.19 : 0.36) * loud()
      tape.add(string(pitch(key, height + above), { ring: i ? 2.2 : 4, bright: 0.25 }), second, volume, 0.1)
    })
    if (bar % 4 === 0) tape.add(chime(pitch(key, height + 24), 3.5), bar * 4 * beat, 0.05, 0.5)
  })
}

/** The hand runs down all strings, from this beat on. */
function sweep(tape: Tape, start: number, { key, beat }: typeof MORNING): void {
  ;[21, 19, 16, 14, 12, 9, 7, 4].forEach((height, i) => {
    const voice = string(pitch(key, height), { ring: 1.6, bright: 0.6 })
    tape.add(voice, (start + i / 8) * beat, 0.12 + i * 0.012, i / 8 - 0.5)
  })
}

/** A morning in the gardens: a zither asks, a flute answers. */
function palace(): Tape {
  const { key, beat } = MORNING
  const tape = new Tape(LENGTH, true)
  perform([QUESTION, ANSWER, REST, HOME], beat, 7, ({ height, beats }, second, loud) => {
    const slide = beats > 1 ? 2 : 0
    tape.add(string(pitch(key, height), { ring: 3.4, bright: 0.55, slide }), second, 0.5 * loud, -0.25)
    tape.add(string(pitch(key, height - 12), { ring: 2.6, bright: 0.3 }), second + 0.012, 0.2 * loud, -0.35)
  })
  const reply = [REST, REST, FAR, '0:8', '2 3:.5 5:.5 2 6, | 1:3.5 0:.5']
  perform(reply, beat, 11, ({ height, beats }, second, loud) => {
    const grace = beats > 1 ? 2 : 0
    tape.add(flute(pitch(key, height), beats * beat * 0.96, { grace }), second, 0.2 * loud, 0.25)
  })
  ground(tape, MORNING)
  for (const start of [31, 47]) sweep(tape, start, MORNING)
  return room(tape, 0.32, { seconds: 2.2, endless: true }).level(PEAK)
}

const GATES = { key: 220, beat: 0.5 }
const ROOTS = '6, 6, 1 6, | 6, 6, 2 3 | 1 1 2 6, | 6, 6, 1 6, | 2 2 3 3 | 1 2 6, 6,'
const CALL = "0:16 | 6:2 1' 6 | 5:1.5 6:.5 3:2 | 2 3 5 3 | 6:4"
const CHARGE = "1':1.5 2':.5 1' 6 | 5 6 1':2 | 2':1.5 1':.5 6 5 | 6:4"
const WATCH = '0:16 | 2:2 3 5 | 6:1.5 5:.5 3:2 | 5 3 2 3 | 3:4'
const BACK = "1' 6 5 6 | 3 5 2:2 | 3 2 1 2 | 6,:4"

/** What the drum does in a bar: it waits in the middle of the piece, and every fourth bar leads into the next. */
function beats(bar: number): [beat: number, volume: number][] {
  const first: [number, number] = [0, 0.6]
  if (bar >= 12 && bar < 15) return [first]
  if (bar % 4 < 3) return [first, [1.5, 0.26], [2, 0.42], [3.5, 0.24]]
  return [first, [1.5, 0.26], [2, 0.36], [2.5, 0.3], [3, 0.36], [3.25, 0.3], [3.5, 0.4], [3.75, 0.3]]
}

/** A bar of drum, wood and a lute that does not rest. */
function march(tape: Tape, bar: number, root: number, { late, loud }: ReturnType<typeof human>): void {
  const { key, beat } = GATES
  const start = bar * 4
  for (const [at, volume] of beats(bar)) tape.add(drum(at ? 74 : 62, 0.8), (start + at) * beat, volume * loud(), -0.05)
  for (let i = 0; i < 4; i++) tape.add(block(i % 2 ? 1050 : 840), (start + i + 0.5) * beat, 0.05 * loud(), 0.45)
  tape.add(string(pitch(key, root - 12), { ring: 1.8, bright: 0.5 }), start * beat, 0.42, 0)
  tape.add(string(pitch(key, root - 12), { ring: 1.2, bright: 0.5 }), (start + 2.5) * beat, 0.3, 0)
  ;[0, 7, 12, 7, 0, 7, 12, 15].forEach((above, i) => {
    const voice = string(pitch(key, root + above), { ring: 0.7, bright: 0.85 })
    tape.add(voice, (start + i / 2) * beat + late(), (i % 4 ? 0.13 : 0.2) * loud(), -0.4)
  })
}

/** Drums before the gates, a flute above them. */
function battle(): Tape {
  const { key, beat } = GATES
  const tape = new Tape(LENGTH, true)
  const players = human(5)
  notes(ROOTS).forEach(({ height }, bar) => {
    march(tape, bar, height, players)
  })
  perform([CALL, CHARGE, WATCH, BACK], beat, 3, ({ height, beats }, second, loud) => {
    const sound = flute(pitch(key, height), beats * beat * 0.94, { breath: 0.04, grace: beats > 1 ? 3 : 0 })
    tape.add(sound, second, 0.21 * loud, 0.3)
    tape.add(string(pitch(key, height), { ring: 1.4, bright: 0.8 }), second, 0.14 * loud, -0.2)
  })
  return room(tape, 0.24, { seconds: 1.5, endless: true }).level(PEAK)
}

export const MUSIC: Record<string, () => Tape> = { palace, battle }
