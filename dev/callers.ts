import { readdirSync, readFileSync } from 'node:fs'

/** What has no caller here and stays: "file name", below a line that says why. */
const OUTSIDE = 'dev/called_from_outside.txt'

const SOURCE = /(?<!\.test|\.states|specimens)\.(?:ts|xml|json)$/
/** `core/names` has all names that servers and tables know, used here or not; the engine also serves PixiJS. */
const CHECKED = /^src\/(?!core\/names\/|engine\/|.*testing).*(?<!\.feature)\.ts$/
const EXPORT = /^export (?:abstract |async )?(?:const|function|class|enum) (\w+)/gm
/** A method of a class or of a record of tools. */
const METHOD = /^ {2}(?:(?:static|async|protected|private|get|set) )*([a-zA-Z_]\w*)(?:\(.*\{$|: (?:async )?\(.*=>)/gm

export interface Source {
  file: string
  text: string
}

function count(words: Map<string, number>, text: string): void {
  for (const [word] of text.matchAll(/\w+/g)) words.set(word, (words.get(word) ?? 0) + 1)
}

/** Exports and methods whose name stands nowhere but where they are made, as "file name". A view is often had by its name. */
export function uncalled(sources: readonly Source[]): string[] {
  const everywhere = new Map<string, number>()
  for (const { text } of sources) count(everywhere, text)
  return sources.flatMap(({ file, text }) => {
    if (!CHECKED.test(file)) return []
    const here = new Map<string, number>()
    count(here, text)
    const is_view = (name: string): boolean => file.endsWith(`/${name}.ts`)
    const names = [...text.matchAll(EXPORT), ...text.matchAll(METHOD)].map(([, name = '']) => name)
    return [...new Set(names)]
      .filter((name) => everywhere.get(name) === (is_view(name) ? here.get(name) : 1))
      .map((name) => `${file} ${name}`)
  })
}

const read_all = (folder: string): Source[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => SOURCE.test(name))
    .map((name) => ({
      file: `${folder}/${name.replaceAll('\\', '/')}`,
      text: readFileSync(`${folder}/${name}`, 'utf8'),
    }))

export function without_callers(): string[] {
  const listed = readFileSync(OUTSIDE, 'utf8')
    .split('\n')
    .filter((line) => line && !line.startsWith('#'))
  const sources = ['src', 'dev', 'content'].flatMap(read_all)
  const is_there = (line: string): boolean => {
    const [path, name = ''] = line.split(' ')
    return sources.some(({ file, text }) => file === path && text.includes(name))
  }
  return [
    ...uncalled(sources)
      .filter((line) => !listed.includes(line))
      .map(
        (line) =>
          `${line} has no caller: delete it. If it is needed all the same, ${OUTSIDE} gets this line, below the reason`,
      ),
    ...listed
      .filter((line) => !is_there(line))
      .map((line) => `${OUTSIDE}: "${line}" is there no more: delete its line`),
  ]
}
