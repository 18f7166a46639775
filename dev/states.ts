import { readdirSync, readFileSync } from 'node:fs'

const MESSAGES = 'src/core/names/messages'
const HANDLERS = 'dev/server/handlers'
/** Answers that are older than the names of states, a line each. Whoever names those of one deletes its line. */
const OLD = 'dev/unnamed_states.txt'

/** The fields of a written type without those of the records in them. */
function own_fields(type: string): string {
  const fields = type.slice(type.indexOf('{') + 1, type.lastIndexOf('}'))
  const flat = fields.replace(/\{[^{}]*\}/g, '')
  return flat === fields ? fields : own_fields(`{${flat}}`)
}

/** The answers in this source that tell what has come of a request by a bare number. */
export const numbered = (source: string): string[] =>
  [...source.matchAll(/^ {2}(SC_\w+): (.*\}|\{\n[\s\S]*?^ {2}\})/gm)].flatMap(([, name = '', type = '']) =>
    /\bstate\??: number\b/.test(own_fields(type)) ? name : [],
  )

const sources = (folder: string) =>
  readdirSync(folder)
    .filter((file) => file.endsWith('.ts'))
    .map((file) => ({ file: `${folder}/${file}`, source: readFileSync(`${folder}/${file}`, 'utf8') }))

/** Once the server answers a new message, the states of the answer have names, so that `answer()` demands a line for each. */
export function unnamed_states(): string[] {
  const old = new Set(readFileSync(OLD, 'utf8').split('\n').filter(Boolean))
  const requests = new Set(sources(HANDLERS).flatMap(({ source }) => source.match(/\bCS_\w+(?=[(:])/g) ?? []))
  const found = sources(MESSAGES)
    .flatMap(({ file, source }) => numbered(source).map((name) => ({ file, name })))
    .filter(({ name }) => requests.has(name.replace('SC_', 'CS_')))
  const named = [...old].filter((name) => !found.some((each) => each.name === name))
  return [
    ...found
      .filter(({ name }) => !old.has(name))
      .map(({ file, name }) => `${file}: name the states of ${name} (see Said in fields.ts)`),
    ...named.map((name) => `${OLD}: ${name} names its states by now, or is there no more: delete its line`),
  ]
}
