/**
 * Draws states of the gallery into PNG files and prints their paths, each with what is wrong in it:
 *   npm run shot Mail                  the first state of Mail.states.ts, 1280 high
 *   npm run shot Mail empty 1560       one state at a height
 *   npm run shot Shop AlertView wide   several at once, the second on a wide stage
 *   npm run shot Shop tw               in traditional Chinese
 */
import { readdirSync } from 'node:fs'
import { get, type IncomingMessage } from 'node:http'
import { basename } from 'node:path'
import { createInterface } from 'node:readline'
import { Project } from '../skins/project'
import { PORT, SHOT } from './address'
import type { Shot, Taken } from './camera'

const WIDE = { width: 960, height: 1280 }

const names = () =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(?:states\.ts|skin\.xml)$/.test(file))
    .map((file) => basename(file).replace(/\..*$/, ''))

/** Words after a name belong to it: a number is the height, "wide" a wide stage, "tw" the script, anything else a state. */
function read(words: string[], known: string[]): Shot[] {
  const shots: Shot[] = []
  for (const word of words) {
    const last = shots.at(-1)
    const add = (name = word): number => shots.push({ name, state: '', width: 720, height: 1280 })
    if (known.includes(word)) add()
    else if (!last) add(known.find((name) => name.toLowerCase() === word.toLowerCase()))
    else if (/^\d+$/.test(word)) last.height = Number(word)
    else if (word === 'wide') Object.assign(last, WIDE)
    else if (word === 'tw') last.tw = true
    else last.state = word
  }
  return shots
}

async function* takeAlone(shots: Shot[]): AsyncGenerator<Taken> {
  const [{ Camera }, { pagesOf, serveStudio }] = await Promise.all([import('./camera'), import('./server')])
  const camera = new Camera()
  const [studio] = await Promise.all([serveStudio(false), camera.open()])
  yield* camera.take(pagesOf(studio), shots)
  await Promise.all([camera.close(), studio.close()])
}

/** By the gallery that somebody has started in this folder, if there is one. */
async function* take(shots: Shot[]): AsyncGenerator<Taken> {
  const query = new URLSearchParams({ folder: process.cwd(), shots: JSON.stringify(shots) })
  const answer = await new Promise<IncomingMessage | null>((done) =>
    get(`http://localhost:${PORT}${SHOT}?${query}`, done).on('error', () => done(null)),
  )
  if (answer?.statusCode !== 200) yield* takeAlone(shots)
  else for await (const line of createInterface(answer)) yield JSON.parse(line)
}

export async function main(words: string[]): Promise<number> {
  const shots = read(words, names())
  for (const fault of new Project().check(shots.map(({ name }) => name))) console.error(String(fault))
  let sound = 0
  for await (const { file, faults, notes } of take(shots)) {
    console.log([file, ...faults, ...notes.map((note) => `note: ${note}`)].join('\n  '))
    if (!faults.length) sound++
  }
  return sound === shots.length ? 0 : 1
}
