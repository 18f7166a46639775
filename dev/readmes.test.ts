import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'

/** ARCHITECTURE makes up a screen to show how one is made; `SC_X` stands for any answer. */
const MADE_UP = ['CS_WELL_TOSS', 'SC_WELL_TOSS', 'SC_X']

const readmes_in = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.md'))
    .map((file) => `${folder}/${file}`)

test('each message that a README or ARCHITECTURE names exists', () => {
  const unknown = ['README.md', 'ARCHITECTURE.md', ...['src', 'dev', 'content'].flatMap(readmes_in)].flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/\b(?:CS|SC)_[A-Z\d_]*[A-Z\d]\b/g)]
      .filter(([name]) => !(name in OZ_NETS) && !MADE_UP.includes(name))
      .map(([name]) => `${file}: ${name}`),
  )
  expect(unknown).toEqual([])
})
