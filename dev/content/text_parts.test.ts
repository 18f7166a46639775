/*
 * Lays out a small source and content tree in a temporary folder, runs `text_parts` on it once and
 * compares, key by key, which parts hold each text. The cases share that tree, so a word in one
 * case's code counts for every other key too.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { text_parts } from './text_parts'

/** A key, the files that name it and how, and the parts that must bring it. */
const CASES: [key: string, files: string[], code: string, parts: string[]][] = [
  ['told', ['src/hero/state/A.ts', 'src/hero/page/A.ts'], 'Lang.told', ['HOME']],
  ['struck', ['src/battle/sim/A.ts'], "{ 1: 'struck.0' }", ['HOME']],
  ['cell', ['content/guide.json'], '{"text":"cell"}', ['HOME']],
  ['shared', ['src/hero/common/A.ts', 'src/palace/hall/A.ts'], 'Lang.shared', ['COMMON']],
  ['title', ['src/hero/page/A.skin.xml', 'src/palace/hall/A.skin.xml'], 'text="$title.1"', ['HERO', 'PALACE']],
  ['ill013', ['src/palace/hall/B.ts'], `Lang[\`ill0\${state}\`]`, ['PALACE']],
  ['child_food', ['src/palace/hall/C.ts'], `Lang[\`child_\${need}\`]`, ['PALACE']],
  ['unused', ['src/hero/page/A.test.ts', 'src/hero/page/A.states.ts'], 'Lang.unused', []],
]

test('a text comes with the code that names it', () => {
  const root = mkdtempSync(`${tmpdir()}/parts-`)
  onTestFinished(() => rmSync(root, { recursive: true }))
  function write(file: string, text: string): void {
    mkdirSync(dirname(`${root}/${file}`), { recursive: true })
    writeFileSync(`${root}/${file}`, text)
  }
  // `hero` is no start feature, whose texts would land in no part. Words under `lang/` are not
  // collected, or this file would bring every key into HOME.
  write('content/lang/hero.json', JSON.stringify(Object.fromEntries(CASES.map(([key]) => [key, '字']))))
  // `ill013` is found because one of its cuts, `ill0${`, is what the code spells.
  for (const [, files, code] of CASES) for (const file of files) write(file, code)

  const parts = Object.entries(text_parts(`${root}/src`, `${root}/content`))
  for (const [key, , , expected] of CASES)
    expect(parts.flatMap(([part, texts]) => (key in texts ? [part] : [])).sort(), key).toEqual(expected)
})
