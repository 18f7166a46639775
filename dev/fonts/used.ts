import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Where the client's texts stand. What mends the dictionary has those of both scripts. */
const SOURCES: [folder: string, files: RegExp][] = [
  ['content', /(?<!traditional)\.json$/],
  ['src', /\.(ts|xml)$/],
]

/** Everything a keyboard writes, for names and numbers. */
const ALWAYS = String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index))

/** Every character of the client's texts, in order; `translate` gives them as another build writes them. */
export function usedCharacters(translate = (text: string) => text): string {
  const used = new Set(ALWAYS)
  for (const [folder, files] of SOURCES)
    for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' }))
      if (files.test(file))
        for (const character of translate(readFileSync(join(folder, file), 'utf8'))) used.add(character)
  return [...used]
    .filter((character) => character >= ' ')
    .sort()
    .join('')
}
