import { execSync } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { resolve } from 'node:path'
import { brotliDecompressSync } from 'node:zlib'
import type { Browser } from 'playwright-core'
import { Advice } from './Advice'

/** WebGL without a graphics chip. */
export const CHROMIUM_ARGS = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']

function ask(command: string): string {
  try {
    return execSync(command, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim()
  } catch {
    return ''
  }
}

/** Where Mac and Windows have browsers of this kind, which no command starts there. */
const APPLICATIONS: Partial<Record<NodeJS.Platform, { folders: (string | undefined)[]; files: string[] }>> = {
  darwin: {
    folders: ['/Applications', `${homedir()}/Applications`],
    files: ['Google Chrome', 'Chromium', 'Microsoft Edge'].map((name) => `${name}.app/Contents/MacOS/${name}`),
  },
  win32: {
    folders: [process.env.ProgramFiles, process.env['ProgramFiles(x86)'], process.env.LOCALAPPDATA],
    files: [
      'Google/Chrome/Application/chrome.exe',
      'Chromium/Application/chrome.exe',
      'Microsoft/Edge/Application/msedge.exe',
    ],
  },
}

function find(): string {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const { folders, files } = APPLICATIONS[process.platform] ?? { folders: [], files: [] }
  const paths = files.flatMap((file) => folders.map((folder) => `${folder}/${file}`))
  return (
    paths.find((path) => existsSync(path)) ??
    ask('for name in chromium chromium-browser google-chrome google-chrome-stable; do command -v $name && break; done')
  )
}

/** Running text takes the device's own font. Phones and desktops have a Chinese one; a bare Linux has none. */
const writesChinese = () => process.platform !== 'linux' || !!ask('fc-list :lang=zh-cn family')

/** The path of a Chromium that can write Chinese. What is missing is installed from Debian's packages where we are root. */
export function chromium(): string {
  const missing = [!find() && 'chromium', !writesChinese() && 'fonts-noto-cjk'].filter(Boolean).join(' ')
  if (!missing) return find()
  if (process.getuid?.() !== 0 || !ask('command -v apt-get'))
    throw new Advice(`The browser is not complete. Install: ${missing}. (CHROMIUM names a Chromium that is elsewhere.)`)
  console.log(`Installing ${missing} ...`)
  execSync(`apt-get update -qq && apt-get install -y -qq ${missing}`, {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  })
  return find()
}

export async function launchChromium(): Promise<Browser> {
  const { chromium: driver } = await import('playwright-core')
  return driver.launch({ executablePath: chromium(), args: CHROMIUM_ARGS })
}

const OLD_PACKAGE = 'node_modules/@sparticuz/chromium/bin'
const OLD = '.cache/old-chromium'

/** Unpacked beside its place, so that one that was broken off does not count. */
function unpackOldChromium(): void {
  const unpacked = (name: string) => brotliDecompressSync(readFileSync(`${OLD_PACKAGE}/${name}.br`))
  const folder = `${OLD}-${process.pid}`
  mkdirSync(`${folder}/swiftshader`, { recursive: true })
  writeFileSync(`${folder}/chromium`, unpacked('chromium'), { mode: 0o755 })
  execSync(`tar -x -C ${folder}/swiftshader`, { input: unpacked('swiftshader.tar') })
  renameSync(folder, OLD)
}

/** Chromium 92 of 2021, which comes with the packages, for Linux only. */
export async function launchOldChromium(): Promise<Browser> {
  if (!existsSync(OLD)) unpackOldChromium()
  const { chromium: driver } = await import('playwright-core')
  return driver.launch({
    executablePath: resolve(OLD, 'chromium'),
    args: ['--no-sandbox', '--headless', '--use-gl=swiftshader', '--ignore-gpu-blocklist', '--in-process-gpu'],
  })
}
