import { test } from 'vitest'
import { files } from '#core/views/files'
import { views } from '#core/views/registry'
import { BasicView } from '#ui/base/BasicView'
import { enter } from '../member/enter'
import { compare, memory } from './memory'
import { type Outing, Robot } from './Robot'

const SHORT: Outing[] = [
  { who: 'm1', taps: 150, seed: 1, line: 'calm' },
  { who: 'top1', taps: 100, seed: 24, line: 'calm' },
  { who: 'new1', taps: 100, seed: 3, line: 'calm' },
  { who: 'old1', taps: 60, seed: 6, line: 'respelled' },
  { who: 'm1', taps: 60, seed: 7, line: 'foreign' },
  { who: 'old1', taps: 100, seed: 4, line: 'rough' },
  { who: 'm1', taps: 60, seed: 5, line: 'spoilt' },
]

/** In ms. */
const PROGRESS = 30_000
/** Only a walk that hangs shall meet it: on a busy machine everything takes ten times as long. */
const A_TAP = 20_000
const LOGINS = 600_000

/** Midnight on the server, in ms, and an hour. */
const MIDNIGHT = Date.UTC(2023, 10, 14, 16)
const HOUR = 3_600_000
const SHORTLY = 15_000

/**
 * Each walk begins shortly before a full hour, which its seed names: what changes at midnight or at five, and what opens or
 * closes at its hour, does so while she plays.
 */
const beginning = (seed: number): number => MIDNIGHT + (seed % 24) * HOUR - SHORTLY

/** What `npm run robot` has asked for. */
const asked: Outing[] | null = JSON.parse(import.meta.env.VITE_OUTINGS ?? 'null')

/** Every scene and pop-up. */
async function all_views(): Promise<string[]> {
  await Promise.allSettled([...files.keys()].map((name) => views.load(name)))
  return [...files.keys()].filter((name) => {
    const made = views.get(name)
    return made?.prototype instanceof BasicView && made.S_NAME === name
  })
}

/**
 * Says from time to time how far she is, and what she has found and reached since the last time. Where the number of taps
 * stands still, her last move is slow.
 */
async function watched<T>({ trail, reached, found }: Robot, walk: () => Promise<T>): Promise<T> {
  const told = new Set([...found.values(), ...reached])
  const tell = () => {
    const news = [...found.values(), ...reached].filter((each) => !told.has(each))
    for (const each of news) told.add(each)
    console.log([`${trail.length} taps, ${reached.size} views, last: ${trail.at(-1)}`, ...news].join('\n'))
  }
  const timer = setInterval(tell, PROGRESS)
  return walk().finally(() => clearInterval(timer))
}

/** Walks and says where she has been, and how much the page holds half way and at the end. */
async function tell(robot: Robot, taps: number): Promise<string[]> {
  await watched(robot, () => robot.walk(taps / 2))
  const half = await memory()
  const faults = await watched(robot, () => robot.walk())
  console.log(compare(half, await memory()))
  const { reached, awaited } = robot
  const never = (await all_views()).filter((name) => !reached.has(name))
  const lists = { Reached: reached, 'Never reached': never, 'Asked for and not written': awaited }
  const lines = Object.entries(lists).map(
    ([title, [...names]]) => `${title} (${names.length}): ${names.sort().join(' ')}`,
  )
  console.log(lines.join('\n'))
  return faults
}

for (const outing of asked ?? SHORT) {
  const command = `npm run robot ${outing.who} ${outing.taps} ${outing.line} seed=${outing.seed}`
  test(command, { timeout: LOGINS + A_TAP * outing.taps }, async () => {
    const arrival = { epoch: beginning(outing.seed), foreign_tables: outing.line === 'foreign' }
    const robot = new Robot(await enter(outing.who, arrival), outing)
    const faults = asked ? await tell(robot, outing.taps) : await robot.walk()
    if (faults.length) throw Object.assign(new Error(faults.join('\n')), { stack: '' })
  })
}
