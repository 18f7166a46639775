/**
 * Lets the robot play, once on a calm line and once on a rough one, and prints its faults and the views it never reached:
 *   npm run robot                        m1, 1000 taps, a new seed
 *   npm run robot top1 300 rough seed=7  a walk again, as its failure names it
 */
import { spawnSync } from 'node:child_process'
import { chromium } from '../chromium'
import type { Outing } from './Robot'

const MODES = ['calm', 'rough']

export function main(words: string[]): number {
  const number = (pattern: RegExp) => words.map((word) => pattern.exec(word)?.[1]).find(Boolean)
  const taps = Number(number(/^(\d+)$/) ?? 1000)
  const seed = Number(number(/^seed=(\d+)$/) ?? Date.now() % 100_000)
  const who = words.find((word) => /^[a-z]\w*$/.test(word) && !MODES.includes(word)) ?? 'm1'
  const named = MODES.filter((mode) => words.includes(mode))
  const outings = (named.length ? named : MODES).map((mode): Outing => ({ who, taps, seed, rough: mode === 'rough' }))
  const env = { ...process.env, CHROMIUM: chromium(), NARROWED: 'robot', VITE_OUTINGS: JSON.stringify(outings) }
  const args = ['run', '--project', 'view', '--reporter', 'verbose', 'dev/robot/walks']
  return spawnSync('node_modules/.bin/vitest', args, { env, stdio: 'inherit' }).status ?? 1
}
