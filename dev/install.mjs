import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { setTimeout as wait } from 'node:timers/promises'

const STAMP = 'node_modules/.installed'
/** npm writes it last. */
const LIST = 'node_modules/.package-lock.json'
const LOCK = '.cache/installing'
const PATIENCE = 300_000

const wanted = () => createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
const time_of = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0
const is_stamped = () => existsSync(STAMP) && readFileSync(STAMP, 'utf8') === wanted()
/** By this script, or by somebody who has called npm since the packages last changed. */
const installed = () => is_stamped() || time_of(LIST) > time_of('package-lock.json')

/** Does the script that holds the lock still run? */
function held() {
  try {
    process.kill(Number(readFileSync(LOCK, 'utf8')), 0)
    return Date.now() - statSync(LOCK).mtimeMs < PATIENCE
  } catch {
    return false
  }
}

/** True for one script at a time; one that was broken off holds nobody up. */
function lock() {
  mkdirSync('.cache', { recursive: true })
  if (!held()) rmSync(LOCK, { recursive: true, force: true })
  try {
    writeFileSync(LOCK, String(process.pid), { flag: 'wx' })
    return true
  } catch {
    return false
  }
}

/** Runs npm, which would outlive a Ctrl-C by itself. When it fails it has said why, and this script ends too. */
function npm(words) {
  return new Promise((done) => {
    // On Windows it is a script of the shell.
    const options = { stdio: ['ignore', 'ignore', 'inherit'] }
    const child =
      process.platform === 'win32'
        ? spawn(`npm ${words}`, { ...options, shell: true })
        : spawn('npm', words.split(' '), options)
    const stop = () => {
      child.kill('SIGKILL')
      process.exit(130)
    }
    process.on('SIGINT', stop).on('SIGTERM', stop)
    child.on('close', (code) => {
      process.off('SIGINT', stop).off('SIGTERM', stop)
      if (code) process.exit(code)
      done()
    })
  })
}

/** Installs the packages that `package-lock.json` names, unless they are there. Scripts started together install once. */
export async function install() {
  while (!installed()) {
    if (!lock()) {
      await wait(500)
      continue
    }
    if (!installed()) {
      console.log('Installing packages ...')
      await npm('ci --no-audit --no-fund')
      writeFileSync(STAMP, wanted())
    }
    rmSync(LOCK, { force: true })
  }
}
