import { readFileSync } from 'node:fs'
import { build, type Plugin } from 'vite'
import { FONT_LICENCE } from './fonts/cut'

const SETTINGS = 'channel.js'

/** Puts the channel's settings beside the page, as a file that an owner edits without building again. */
const settings = (): Plugin => ({
  name: 'settings',
  transformIndexHtml: () => [{ tag: 'script', attrs: { src: SETTINGS, defer: true } }],
  generateBundle() {
    this.emitFile({ type: 'asset', fileName: SETTINGS, source: readFileSync(`content/${SETTINGS}`) })
  },
})

/** Vite gathers the licences of the packages that it bundles. The titles' font is cut out of its own, and not among them. */
const font_licence = (): Plugin => ({
  name: 'font-licence',
  generateBundle() {
    this.emitFile({ type: 'asset', fileName: 'licenses/font.txt', source: readFileSync(FONT_LICENCE) })
  },
})

/** The game as it is shipped. */
export async function build_game(outDir: string): Promise<void> {
  // Scripts and tests run in another mode, which would choose the development code.
  process.env.NODE_ENV = 'production'
  await build({
    logLevel: 'warn',
    plugins: [settings(), font_licence()],
    build: { outDir, license: { fileName: 'licenses/packages.md' } },
  })
}

/** `npm run build` */
export async function main(): Promise<void> {
  await build_game('dist')
  console.log(`The game is in dist/. Each build writes its settings, dist/${SETTINGS}, anew from content/${SETTINGS}.`)
}
