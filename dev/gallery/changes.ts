/**
 * What a change does to the screens: words, colours, pictures and greyed buttons of the gallery's states, before and after.
 * Whoever changes a shared piece sees here what becomes of the views that use it:
 *   npm run changes ui/cells guild            this folder against the last commit, as far as these words name it
 *   npm run changes ui/cells since=HEAD~3     against an earlier one
 */
import { execFileSync, spawnSync } from 'node:child_process'
import { cpSync, existsSync, mkdirSync, readdirSync, rmSync, symlinkSync } from 'node:fs'
import { join, resolve } from 'node:path'

const SINCE = 'since='
/** Packages are those of this folder, also for the state before. */
const PACKAGES = 'package-lock.json'

const git = (...args: string[]): string => execFileSync('git', args, { encoding: 'utf8', maxBuffer: 2 ** 28 })

function copy_commit(commit: string, to: string): void {
  git('archive', `--output=${to}.tar`, commit)
  execFileSync('tar', ['-xf', `${to}.tar`, '-C', to])
}

function copy_folder(to: string): void {
  for (const file of git('ls-files', '-z', '--cached', '--others', '--exclude-standard').split('\0'))
    if (file && existsSync(file)) cpSync(file, join(to, file))
}

/** Runs the states in that copy of the project, each of which is only written down. */
function look(copy: string, words: readonly string[]): void {
  for (const file of readdirSync(copy, { recursive: true, encoding: 'utf8' }))
    if (file.endsWith('.view.test.ts')) rmSync(join(copy, file))
  cpSync('dev/gallery/record.ts', join(copy, 'dev/gallery/sweep.ts'))
  cpSync(PACKAGES, join(copy, PACKAGES), { preserveTimestamps: true })
  symlinkSync(resolve('node_modules'), join(copy, 'node_modules'), 'junction')
  const { status, stdout } = spawnSync('node', ['dev/run.mjs', 'dev/test.ts', 'view', ...words], {
    cwd: copy,
    encoding: 'utf8',
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  if (status) console.log(stdout)
}

/** A line for each difference, below the name of its file. */
function differences(place: string): string[] {
  const { stdout } = spawnSync('git', ['diff', '--no-index', '--no-color', '-U0', 'before/seen', 'after/seen'], {
    cwd: place,
    encoding: 'utf8',
    maxBuffer: 2 ** 28,
  })
  return stdout.split('\n').flatMap((line) => {
    const [, file] = /^diff .*\/seen\/(.*)$/.exec(line) ?? []
    if (file) return [file]
    return /^[-+](?!--|\+\+)/.test(line) ? [line] : []
  })
}

export function main(said: string[]): number {
  const since = said.find((word) => word.startsWith(SINCE))?.slice(SINCE.length) ?? 'HEAD'
  const words = said.filter((word) => !word.startsWith(SINCE))
  if (!words.length) {
    console.error('Name paths of states, such as: npm run changes ui/cells guild')
    return 1
  }
  const place = resolve(`.cache/changes-${process.pid}`)
  const before = join(place, 'before')
  const after = join(place, 'after')
  try {
    for (const copy of [before, after]) mkdirSync(join(copy, 'seen'), { recursive: true })
    copy_commit(since, before)
    copy_folder(after)
    for (const copy of [before, after]) look(copy, words)
    console.log(differences(place).join('\n') || 'Nothing changes on the screens')
  } finally {
    rmSync(place, { recursive: true, force: true })
  }
  return 0
}
