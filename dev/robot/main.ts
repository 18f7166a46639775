/**
 * Lets the robot play, on a calm line, with answers as another server may write them, on a rough line and with spoilt
 * answers, and prints its faults and the views it never reached:
 *   npm run robot                        m1, 1000 taps, a new seed
 *   npm run robot top1 300 rough seed=7  a walk again, as its failure names it
 */
import { spawnSync } from 'node:child_process'
import { chromium } from '../chromium'
import { PROGRAMS } from '../programs'
import type { Line, Outing } from './Robot'

const LINES: readonly Line[] = ['calm', 'respelled', 'foreign', 'rough', 'spoilt']

export function main(words: string[]): number {
  const number = (pattern: RegExp) => words.map((word) => pattern.exec(word)?.[1]).find(Boolean)
  const taps = Number(number(/^(\d+)$/) ?? 1000)
  const seed = Number(number(/^seed=(\d+)$/) ?? Date.now() % 100_000)
  const who = words.find((word) => /^[a-z][\w-]*$/.test(word) && !LINES.some((line) => line === word)) ?? 'm1'
  const named = LINES.filter((line) => words.includes(line))
  const outings = (named.length ? named : LINES).map((line): Outing => ({ who, taps, seed, line }))
  const env = { ...process.env, CHROMIUM: chromium(), NARROWED: 'robot', VITE_OUTINGS: JSON.stringify(outings) }
  const args = ['run', '--project', 'view', '--reporter', 'verbose', 'dev/robot/walks']
  return spawnSync('node', [PROGRAMS.vitest, ...args], { env, stdio: 'inherit' }).status ?? 1
}
