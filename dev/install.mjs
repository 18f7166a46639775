import { execSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'

const STAMP = 'node_modules/.installed'
const LOCK = '.cache/installing'
const PATIENCE = 300_000

const wanted = () => createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
const installed = () => existsSync(STAMP) && readFileSync(STAMP, 'utf8') === wanted()

/** True for one script at a time; a lock left behind by a broken run ends with our patience. */
function lock() {
  mkdirSync('.cache', { recursive: true })
  if (existsSync(LOCK) && Date.now() - statSync(LOCK).mtimeMs > PATIENCE) rmSync(LOCK, { recursive: true })
  try {
    mkdirSync(LOCK)
    return true
  } catch {
    return false
  }
}

/** Installs the packages that `package-lock.json` names, unless they are there. Scripts started together install once. */
export function install() {
  while (!installed()) {
    if (!lock()) {
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 500)
      continue
    }
    try {
      if (installed()) return
      console.log('Installing packages ...')
      execSync('npm ci --no-audit --no-fund', { stdio: ['ignore', 'ignore', 'inherit'] })
      writeFileSync(STAMP, wanted())
    } finally {
      rmSync(LOCK, { recursive: true, force: true })
    }
  }
}
