import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { build } from 'vite'
import { answers } from '../answers'
import { line } from '../bench/Figure'
import { everything } from './everything'

const OUT = resolve('.cache/bench/battle')

/** Lines about the speed of battles. The rules are bundled first: so the client runs them. */
export async function benchBattle(): Promise<string[]> {
  await build({
    configFile: false,
    logLevel: 'error',
    plugins: [answers()],
    build: { ssr: 'dev/battle/measure.ts', outDir: OUT, emptyOutDir: true, target: 'node20' },
  })
  const { measure } = (await import(
    /* @vite-ignore */ pathToFileURL(`${OUT}/measure.js`).href
  )) as typeof import('./measure')
  return measure(everything()).map(line)
}
