/**
 * All checks, or those that are named. Other words narrow them to the paths that contain one:
 *   npm test                        everything
 *   npm test types lint             these steps
 *   npm test view hero              browser tests and states whose path contains "hero"
 *   npm test types lint hero/skins  what is wrong there, whatever is wrong elsewhere
 */
import { execSync, spawn } from 'node:child_process'
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { without_callers } from './callers'
import { chromium } from './chromium'
import { faults } from './layers'
import { namesakes } from './namesakes'
import { twice_numbered } from './numbers'
import { PROGRAMS } from './programs'
import { unnamed_states } from './states'
import { matches } from './words'

interface Result {
  passed: number
  failed: number
  output: string
}

type Step = (words: string[]) => Promise<Result>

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

/** A check passes or fails as a whole: its failure counts as one. */
const verdict = (failed: boolean, output = ''): Result => ({ passed: 0, failed: +failed, output: failed ? output : '' })

async function whole(command: string, args: string[], env?: Record<string, string>): Promise<Result> {
  const { code, output } = await run(command, args, env)
  return verdict(code !== 0, output)
}

function among(words: string[], faults: string[]): Result {
  const own = faults.filter((fault) => matches(words, fault))
  return verdict(own.length > 0, own.join('\n'))
}

/** In the project, committed or not. */
const files = (words: string[]): string[] =>
  execSync('git ls-files --cached --others --exclude-standard', { encoding: 'utf8' })
    .split('\n')
    .filter((file) => matches(words, file) && existsSync(file))

const skins: Step = async (words) => verdict((await (await import('./skins/generate')).main(words)) !== 0)

/** The types of a copy of the project in which these files are as they were committed, or left out. */
async function types_without(broken: string[]): Promise<Result> {
  const copy = `.cache/types-${process.pid}`
  for (const part of ['src', 'gen', 'dev', 'content', ...readdirSync('.').filter((file) => /\.(ts|json)$/.test(file))])
    cpSync(part, `${copy}/${part}`, { recursive: true })
  for (const file of broken) {
    const { code, output } = await run('git', ['show', `HEAD:./${file}`])
    if (code) rmSync(`${copy}/${file}`)
    else writeFileSync(`${copy}/${file}`, output)
  }
  const result = await tsc('--project', copy)
  rmSync(copy, { recursive: true })
  return { ...result, output: result.output.replaceAll(`${copy}/`, '') }
}

/** While any file has a mistake of syntax, tsc tells nothing else: these files, if that is so. */
function unparsed({ output }: Result): string[] {
  const errors = [...output.matchAll(/^(\S+)\(\d+,\d+\): error TS(\d+)/gm)]
  return errors.every(([, , code = '']) => /^1\d{3}$/.test(code)) ? errors.map(([, file = '']) => file) : []
}

/** Each further checker would reckon the types that all files share once more: it costs more of a busy machine than it saves. */
const tsc = (...args: string[]) => whole('node', [PROGRAMS.tsc, '--checkers', '1', ...args])

const types: Step = async (words) => {
  const first = await tsc()
  if (!words.length) return first
  const others = new Set(unparsed(first).filter((file) => !matches(words, file)))
  const result = others.size ? await types_without([...others]) : first
  const checked = /error TS(?!1\d{3}:)/.test(result.output)
  return checked ? among(words, result.output.split(/\n(?=\S)/)) : result
}

const lint: Step = (words) =>
  whole('node', [
    PROGRAMS.biome,
    'check',
    '--error-on-warnings',
    ...(words.length ? ['--no-errors-on-unmatched', ...files(words)] : []),
  ])

const layers: Step = async (words) =>
  among(words, [...faults(), ...namesakes(), ...unnamed_states(), ...without_callers(), ...twice_numbered()])

/** What any owner's content has to be, and what only the world that comes with the game has to. */
const content: Step = (words) => whole('node', ['dev/run.mjs', 'dev/content/check.ts', ...words])
const world: Step = (words) => whole('node', ['dev/run.mjs', 'dev/content/world.ts', ...words])

const build: Step = () => whole('node', [PROGRAMS.vite, 'build', '--logLevel', 'warn'], { NODE_ENV: 'production' })

/** A Vitest project: its tests are counted one by one. */
const tests =
  (project: string): Step =>
  async (words) => {
    const counts = `.cache/counts-${project}-${process.pid}.json`
    const args = [PROGRAMS.vitest, 'run', '--project', project, '--passWithNoTests', ...words]
    const { code, output } = await run('node', args, {
      COUNTS: counts,
      CHROMIUM: project === 'node' ? '' : chromium(),
      NARROWED: words.join(' '),
    })
    const sum = existsSync(counts) ? JSON.parse(readFileSync(counts, 'utf8')) : { passed: 0, failed: 0 }
    rmSync(counts, { force: true })
    return { passed: sum.passed, failed: sum.failed || (code ? 1 : 0), output: code ? output : '' }
  }

const TESTS = ['node', 'view', 'e2e']

/** Steps of one group run side by side; drawing tests come last, for they need every core. */
const GROUPS: Record<string, Step>[] = [
  { skins },
  { types, lint, layers, content, world, node: tests('node') },
  { view: tests('view'), build },
  { e2e: tests('e2e') },
]
const STEPS = GROUPS.flatMap((group) => Object.keys(group))

/** The types need those of the layouts. The build cannot be narrowed. */
function chosen(named: string[], words: string[]): string[] {
  if (named.length) return named.includes('types') ? ['skins', ...named] : named
  return STEPS.filter((name) => name !== 'build' || !words.length)
}

export async function main(said: string[]): Promise<number> {
  mkdirSync('.cache', { recursive: true })
  const named = said.filter((word) => STEPS.includes(word))
  const words = said.filter((word) => !STEPS.includes(word))
  const asked = chosen(named, words)
  const sum = { passed: 0, failed: 0 }
  for (const group of GROUPS) {
    const steps = Object.entries(group).filter(([name]) => asked.includes(name))
    await Promise.all(
      steps.map(async ([name, step]) => {
        const start = Date.now()
        const result = await step(words)
        sum.passed += result.passed
        sum.failed += result.failed
        const seconds = ((Date.now() - start) / 1000).toFixed(1)
        console.log(`${result.failed ? 'FAILED' : 'ok    '} ${name.padEnd(8)} ${seconds} s`)
        if (result.output) console.log(result.output)
      }),
    )
  }
  const tested = asked.some((name) => TESTS.includes(name))
  if (words.length && !sum.failed && !(tested ? sum.passed : files(words).length)) {
    console.log(`No ${tested ? 'test' : 'file'} has "${words.join('" or "')}" in its path`)
    sum.failed++
  }
  console.log(`${sum.passed} passed, ${sum.failed} failed`)
  return sum.failed ? 1 : 0
}
