/**
 * All checks, or those that are named:
 *   npm test                  everything
 *   npm test types lint       these steps
 *   npm test view hero        browser tests whose path contains "hero"
 */
import { spawn } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs'
import { chromium } from './chromium'
import { faults } from './layers'

interface Result {
  passed: number
  failed: number
  output: string
}

const bin = (name: string) => `node_modules/.bin/${name}`

function run(command: string, args: string[], env: Record<string, string> = {}) {
  return new Promise<{ code: number; output: string }>((done) => {
    const child = spawn(command, args, { env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] })
    let output = ''
    const collect = (data: Buffer) => {
      output += data
    }
    child.stdout.on('data', collect)
    child.stderr.on('data', collect)
    child.on('close', (code) => done({ code: code ?? 1, output }))
  })
}

/** A check that passes or fails as a whole: its failure counts as one. */
const whole =
  (command: string, ...args: string[]) =>
  async (): Promise<Result> => {
    const { code, output } = await run(command, args)
    return { passed: 0, failed: code ? 1 : 0, output: code ? output : '' }
  }

/** A Vitest project: its tests are counted one by one. */
const tests =
  (project: string) =>
  async (words: string[]): Promise<Result> => {
    const counts = `.cache/counts-${project}.json`
    rmSync(counts, { force: true })
    const args = ['run', '--project', project, '--passWithNoTests', ...words]
    const { code, output } = await run(bin('vitest'), args, {
      COUNTS: counts,
      CHROMIUM: project === 'node' ? '' : chromium(),
    })
    const sum = existsSync(counts) ? JSON.parse(readFileSync(counts, 'utf8')) : { passed: 0, failed: 0 }
    return { passed: sum.passed, failed: sum.failed || (code ? 1 : 0), output: code ? output : '' }
  }

const layers = async (): Promise<Result> => {
  const found = faults()
  return { passed: 0, failed: found.length ? 1 : 0, output: found.join('\n') }
}

const script = (file: string) => whole('node', 'dev/run.mjs', file)

/** Steps of one group run side by side; drawing tests come last, for they need every core. */
const GROUPS: Record<string, (words: string[]) => Promise<Result>>[] = [
  { skins: script('dev/skins/generate.ts') },
  {
    types: whole(bin('tsc')),
    lint: whole(bin('biome'), 'check', '--error-on-warnings'),
    layers,
    content: script('dev/content/check.ts'),
    node: tests('node'),
  },
  { view: tests('view'), build: whole(bin('vite'), 'build', '--logLevel', 'warn') },
  { e2e: tests('e2e') },
]

export async function main(words: string[]): Promise<number> {
  mkdirSync('.cache', { recursive: true })
  const names = GROUPS.flatMap((group) => Object.keys(group))
  const asked = words.filter((word) => names.includes(word))
  const filter = words.filter((word) => !names.includes(word))
  const sum = { passed: 0, failed: 0 }
  for (const group of GROUPS) {
    const steps = Object.entries(group).filter(([name]) => name === 'skins' || !asked.length || asked.includes(name))
    await Promise.all(
      steps.map(async ([name, step]) => {
        const start = Date.now()
        const result = await step(filter)
        sum.passed += result.passed
        sum.failed += result.failed
        const seconds = ((Date.now() - start) / 1000).toFixed(1)
        console.log(`${result.failed ? 'FAILED' : 'ok    '} ${name.padEnd(8)} ${seconds} s`)
        if (result.output) console.log(result.output)
      }),
    )
  }
  console.log(`${sum.passed} passed, ${sum.failed} failed`)
  return sum.failed ? 1 : 0
}
