/**
 * Draws states of the gallery into PNG files and prints their paths:
 *   npm run shot HeroTrainScreen                  its first state, 1280 high
 *   npm run shot HeroTrainScreen empty 1560       one state at a height
 *   npm run shot ShopScreen AlertView wide        several at once, the second on a wide stage
 */
import { readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { Project } from '../skins/project'
import { PORT, SHOT } from './address'
import type { Shot } from './camera'

const WIDE = { width: 960, height: 1280 }

const names = () =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(?:states\.ts|skin\.xml)$/.test(file))
    .map((file) => basename(file).replace(/\..*$/, ''))

/** Words after a name belong to it: a number is the height, "wide" a wide stage, anything else a state. */
function read(words: string[], known: string[]): Shot[] {
  const shots: Shot[] = []
  for (const word of words) {
    const last = shots.at(-1)
    if (known.includes(word) || !last) shots.push({ name: word, state: '', width: 720, height: 1280 })
    else if (/^\d+$/.test(word)) last.height = Number(word)
    else if (word === 'wide') Object.assign(last, WIDE)
    else last.state = word
  }
  return shots
}

/** Pictures by the gallery that somebody has started in this folder, or null. */
async function askGallery(shots: Shot[]): Promise<string[] | null> {
  const query = new URLSearchParams({ folder: process.cwd(), shots: JSON.stringify(shots) })
  const answer = await fetch(`http://localhost:${PORT}${SHOT}?${query}`).catch(() => null)
  return answer?.ok ? answer.json() : null
}

async function takeAlone(shots: Shot[]): Promise<string[]> {
  const [{ Camera }, { serveGallery }] = await Promise.all([import('./camera'), import('./server')])
  const camera = new Camera()
  const [{ server, pages }] = await Promise.all([serveGallery(camera, false), camera.open()])
  const lines = await Promise.all(shots.map((shot) => camera.take(pages, shot)))
  await Promise.all([camera.close(), server.close()])
  return lines
}

export async function main(words: string[]): Promise<number> {
  const shots = read(words, names())
  for (const fault of new Project().check(shots.map(({ name }) => name))) console.error(String(fault))
  const lines = (await askGallery(shots)) ?? (await takeAlone(shots))
  console.log(lines.join('\n'))
  return lines.some((line) => line.includes('\n')) ? 1 : 0
}
