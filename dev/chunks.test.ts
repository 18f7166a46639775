/*
 * Builds a small made-up game with the `chunks` plugin and asks which source files come along when
 * one file is loaded. IMPORTS is turned into real files and a page, and the answers are compared
 * by folder, since chunks are cut by folder.
 */
import { posix } from 'node:path'
import { expect, test } from 'vitest'
import { chunks } from './chunks'
import { downloads } from './downloads'
import { scratch } from './scratch'

/** Each file and what it imports. In the alphabet, "hero" has an importer on either side. */
const IMPORTS: Record<string, string[]> = {
  'boot/pack': ['hero/state/roster.feature'],
  'hero/state/roster.feature': ['hero/state/Roster'],
  'battle/state/Performance': ['hero/state/Roster'],
  'hero/state/Roster': ['hero/state/gear/stars'],
  'hero/state/gear/stars': [],
  'ui/growth/Cost': [],
  'hero/common/Head': ['hero/state/gear/stars', 'ui/growth/Cost'],
  'hero/train/Train': ['hero/common/Head', 'spirit/common/Card'],
  'battle/common/Role': ['hero/common/Head'],
  'spirit/common/Card': ['hero/common/Head'],
  'spirit/cards/Sheet': ['spirit/common/Card'],
}

test('a file brings along what it imports, and nothing of those that import the same', async () => {
  // The path is made relative to the importing file. The log gives a file without imports
  // something to do, so that the build keeps it.
  const files = Object.entries(IMPORTS).map(([file, imports]) => [
    `src/${file}.ts`,
    `${imports.map((other) => `import './${posix.relative(posix.dirname(file), other)}'\n`).join('')}console.log('${file}')`,
  ])
  // Each file is imported on demand, so that each can be asked for by itself.
  const late = Object.keys(IMPORTS).map((file) => `() => import('./src/${file}')`)
  const page = `<script type="module">window.late = [${late}]</script>`
  const root = scratch({ ...Object.fromEntries(files), 'index.html': page })
  const download = await downloads({ root, configFile: false, plugins: [chunks()] })
  // Two parts of the path are kept: `hero/state/gear/stars.ts` counts as `hero/state`, while
  // `boot/pack.ts` stays whole.
  const folders = (file: string) => new Set(download(`${file}.ts`).files.map((path) => path.split('/', 2).join('/')))
  const head = ['hero/common', 'hero/state', 'ui/growth']
  expect(folders('boot/pack')).toEqual(new Set(['boot/pack.ts', 'hero/state']))
  expect(folders('ui/growth/Cost')).toEqual(new Set(['ui/growth']))
  expect(folders('hero/common/Head')).toEqual(new Set(head))
  expect(folders('spirit/cards/Sheet')).toEqual(new Set(['spirit/cards', 'spirit/common', ...head]))
})
