/*
 * Gives made-up sources to `uncalled`, which counts how often a name stands in all of them
 * together.
 */
import { expect, test } from 'vitest'
import { uncalled } from './callers'

test('what nobody names has no caller; a view may be had by its name', () => {
  const view = (name: string) => ({
    file: `src/hero/list/${name}.ts`,
    text: `export class ${name} {\n  static readonly S_NAME = '${name}'\n  open(): void {\n  }\n  override close(): void {\n  }\n}`,
  })
  // `used` and `own` stand here twice, `lost` once: a single mention is the export itself, so
  // `lost` is reported.
  const rules = `export const used = 1\nexport const lost = 2\nexport const own = used\nown`
  const caller = { file: 'content/tables/A.json', text: '"Opened"' }
  expect(uncalled([view('Opened'), view('Lost'), { file: 'src/hero/state/rules.ts', text: rules }, caller])).toEqual([
    'src/hero/list/Lost.ts Lost',
    'src/hero/state/rules.ts lost',
  ])
})
