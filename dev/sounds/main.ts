/**
 * Makes the game's sounds and writes them to content/sounds, all of them or those that are named:
 *   node dev/run.mjs dev/sounds/main.ts
 *   node dev/run.mjs dev/sounds/main.ts tap palace
 * It needs ffmpeg. Prints how loud each one is.
 */
import { spawnSync } from 'node:child_process'
import { statSync, writeFileSync } from 'node:fs'
import { EFFECTS, LOOPS } from './effects'
import { MUSIC } from './music'
import { RATE, Tape } from './Tape'

const WAVE = '.cache/sound.wav'
/** What has no end goes on for so many seconds into its own beginning, see `SoundFile`. */
const OVERLAP = 0.3
const MUSIC_FORMAT = ['-b:a', '80k', '-ar', '32000']
const EFFECT_FORMAT = ['-b:a', '56k', '-ac', '1', '-ar', '32000']

function repeated(tape: Tape): Tape {
  const longer = new Tape(tape.seconds + OVERLAP)
  for (const side of ['left', 'right'] as const)
    for (let i = 0; i < longer[side].length; i++) longer[side][i] = tape[side][i % tape[side].length] ?? 0
  return longer
}

/** As a file of 16 bits a sample. */
function wave({ left, right }: Tape): Buffer {
  const bytes = Buffer.alloc(44 + left.length * 4)
  bytes.write('RIFF', 0)
  bytes.writeUInt32LE(bytes.length - 8, 4)
  bytes.write('WAVEfmt ', 8)
  for (const [i, value] of [16, 0x20001, RATE, RATE * 4, 0x100004].entries()) bytes.writeUInt32LE(value, 16 + i * 4)
  bytes.write('data', 36)
  bytes.writeUInt32LE(left.length * 4, 40)
  left.forEach((sample, i) => {
    bytes.writeInt16LE(Math.round(sample * 32767), 44 + i * 4)
    bytes.writeInt16LE(Math.round((right[i] ?? 0) * 32767), 46 + i * 4)
  })
  return bytes
}

function ffmpeg(...words: string[]): string {
  const { stderr, status } = spawnSync('ffmpeg', ['-y', '-hide_banner', ...words], { encoding: 'utf8' })
  if (status !== 0) throw new Error(stderr || 'ffmpeg is missing')
  return stderr
}

function save(name: string, tape: Tape, format: string[]): void {
  const file = `content/sounds/${name}.mp3`
  writeFileSync(WAVE, wave(tape))
  ffmpeg('-i', WAVE, ...format, '-map_metadata', '-1', file)
  const report = ffmpeg('-i', file, '-af', 'ebur128=peak=true', '-f', 'null', '-').split('Summary').at(-1)
  const [loudness, peak] = [/I: +(\S+ LUFS)/, /Peak: +(\S+ dBFS)/].map((value) => value.exec(report ?? '')?.[1])
  console.log(`${file}  ${(statSync(file).size / 1000).toFixed(1)} kB  ${loudness}  peak ${peak}`)
}

export function main(names: string[]): void {
  const wanted = (name: string) => !names.length || names.includes(name)
  for (const [name, make] of Object.entries(EFFECTS)) if (wanted(name)) save(name, make(), EFFECT_FORMAT)
  for (const [name, make] of Object.entries(LOOPS)) if (wanted(name)) save(name, repeated(make()), EFFECT_FORMAT)
  for (const [name, make] of Object.entries(MUSIC)) if (wanted(name)) save(name, repeated(make()), MUSIC_FORMAT)
}
