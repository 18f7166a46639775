import { execSync } from 'node:child_process'
import { Advice } from './Advice'

const find = () => {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  try {
    return execSync('command -v chromium chromium-browser google-chrome | head -n 1', { encoding: 'utf8' }).trim()
  } catch {
    return ''
  }
}

/** The path of a Chromium. Where none is found and we are root, it is installed from Debian's packages. */
export function chromium(): string {
  const found = find()
  if (found) return found
  if (process.getuid?.() === 0) {
    console.log('Installing Chromium ...')
    execSync('apt-get update -qq && apt-get install -y -qq chromium', {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
    return find()
  }
  throw new Advice('The browser tests need Chromium. Install the package "chromium", or set CHROMIUM to its path.')
}
