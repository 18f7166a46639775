/*
 * Holds the guides to the code: the messages they name, the numbers in the server guide and the
 * links between them. Each test gathers its offenders into a list and expects it to be empty, so a
 * failure shows them all at once. Paths start at the working directory, which has to be the root
 * of the repository.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'

/** ARCHITECTURE makes up a screen to show how one is made; `SC_X` stands for any answer. */
const MADE_UP = ['CS_WELL_TOSS', 'SC_WELL_TOSS', 'SC_X']

const guides_in = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.md'))
    .map((file) => `${folder}/${file}`)

const GUIDES = ['README.md', 'ARCHITECTURE.md', ...['docs', 'src', 'dev', 'content'].flatMap(guides_in)]

test('each message that a guide names exists', () => {
  // A name has to end in a letter or digit, so a prefix such as `CS_WELL_*` is not taken for a
  // message.
  const unknown = GUIDES.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/\b(?:CS|SC)_[A-Z\d_]*[A-Z\d]\b/g)]
      .filter(([name]) => !(name in OZ_NETS) && !MADE_UP.includes(name))
      .map(([name]) => `${file}: ${name}`),
  )
  expect(unknown).toEqual([])
})

test('the guide to the server has the right number beside each message', () => {
  const guide = readFileSync('docs/server.md', 'utf8')
  const named = [...guide.matchAll(/`((?:CS|SC)_\w+)(?:`|: ')\W*(\d*)/g)]
  // Were the pattern to match nothing, the list of wrong numbers would be empty too and the test
  // would pass.
  expect(named.length).toBeGreaterThan(0)
  const numbers: Readonly<Record<string, string>> = OZ_NETS
  // A value such as '1234_1' is compared as '1234'; a message unknown to the table, or without a
  // number beside it, counts as wrong.
  const wrong = named.filter(([, name = '', number]) => numbers[name]?.replace('_1', '') !== number)
  expect(wrong.map(([text]) => text)).toEqual([])
})

/** By what a link names the headings of a file. */
const anchors = (file: string): string[] =>
  [...readFileSync(file, 'utf8').matchAll(/^#+ (.+)$/gm)].map(([, heading = '']) =>
    heading
      .toLowerCase()
      .replace(/[^\w -]/g, '')
      .replaceAll(' ', '-'),
  )

test('each link of a guide leads to a file, and to a heading in it', () => {
  const broken = GUIDES.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/\]\((?!http)([^)#]*)#?([^)]*)\)/g)]
      .filter(([, path, anchor]) => {
        // A link such as `(#setup)` has no path and means the guide itself.
        const to = path ? join(dirname(file), path) : file
        return !existsSync(to) || (anchor && !anchors(to).includes(anchor))
      })
      .map(([link]) => `${file}: ${link}`),
  )
  expect(broken).toEqual([])
})
