/*
 * Tries the search for missing texts on a small source tree of its own, and the brace check on
 * single strings.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { expect, test } from 'vitest'
import { odd_braces, text_faults } from './wanted'

test('a text that code or a skin asks for and nothing provides is a fault with its place', () => {
  const root = mkdtempSync(`${tmpdir()}/src-`)
  writeFileSync(`${root}/a.ts`, "const good = Lang.err01\nconst bad = [Lang.nosuch, Lang['h-1']]")
  writeFileSync(`${root}/b.skin.xml`, '<Label text="Lang.none"/>')
  const faults = text_faults(root).map((fault) => fault.replace(`${root}/`, ''))
  // Goes before the assertion, so that a failing one leaves no folder behind.
  rmSync(root, { recursive: true })
  expect(faults.sort()).toEqual([
    expect.stringContaining('a.ts:2 Lang.h-1 '),
    expect.stringContaining('a.ts:2 Lang.nosuch '),
    expect.stringContaining('b.skin.xml:1 Lang.none '),
  ])
})

// In the first, one pass removes {0} and {1}, and the next the keyword {0第名0} that is left. {0红1}
// stays, as its numbers differ.
test.each([
  ['{0}级，{0第{1}名0}', false],
  ['{0}级，{1', true],
  ['{0红1}', true],
])('%s', (text, odd) => {
  expect(odd_braces(text)).toBe(odd)
})
