/*
 * Gathers the words that one section of `world.md` wants replaced, then looks for them as plain
 * substrings in each language and table file.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const read = (file: string): string => readFileSync(`content/${file}`, 'utf8')

test('texts and tables use no word that the glossary replaces', () => {
  const [, glossary = ''] = /## One word for one thing([^#]+)/.exec(read('world.md')) ?? []
  const rows = glossary.split('\n').filter((line) => line.startsWith('| '))
  // In `| a | b | c d |` index 0 is the empty text before the first bar, so index 3 is the third
  // column: c and d.
  const avoided = rows.slice(1).flatMap((row) => row.split('|')[3]?.trim().split(' ') ?? [])
  const files = ['lang', 'tables'].flatMap((folder) =>
    readdirSync(`content/${folder}`).map((name) => `${folder}/${name}`),
  )
  const found = files.flatMap((file) => {
    const text = read(file)
    return avoided.filter((word) => text.includes(word)).map((word) => `${file}: ${word}`)
  })
  // Without this, a lost section would leave the list empty and the next check would pass.
  expect(avoided).toContain('主公')
  expect(found).toEqual([])
})
