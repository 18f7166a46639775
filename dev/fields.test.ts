/*
 * Builds a small class with the plugin and the minifier, in memory, and compares the exact text of
 * its fields.
 */
import { build, type Rolldown } from 'vite'
import { expect, test } from 'vitest'
import { fields } from './fields'

const SOURCE = `
  const run = globalThis.run()
  const outcomes = { done: 7, bad: 8 }
  export class Line {
    length = 1
    lines = run
    more = [1, run(outcomes.done)]
    later = () => run
  }`

test('no field takes its first value from a variable but in a function, and constants have no names there', async () => {
  // Answers every id with the same source, so `line.js` needs no file.
  const source = { name: 'source', resolveId: (id: string) => id, load: () => SOURCE }
  const built = await build({
    configFile: false,
    logLevel: 'error',
    plugins: [source, fields()],
    build: {
      write: false,
      target: 'safari16',
      rolldownOptions: { input: 'line.js', preserveEntrySignatures: 'strict', output: { minify: true } },
    },
  })
  const [{ code }] = (built as Rolldown.RolldownOutput).output
  // The minifier renames `run`, so its new name is read from the output. `outcomes.done` must have
  // become 7.
  const run = /(\w+)=globalThis\.run\(\)/.exec(code)?.[1]
  expect(code).toContain(`{length=1;lines=(()=>${run}).call();more=(()=>[1,${run}(7)]).call();later=()=>${run}}`)
})
