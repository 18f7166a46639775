import { readdirSync, readFileSync } from 'node:fs'

const MESSAGES = 'src/core/names/messages'

/** The fields of a written type without those of the records in them. */
function own_fields(type: string): string {
  const fields = type.slice(type.indexOf('{') + 1, type.lastIndexOf('}'))
  const flat = fields.replace(/\{[^{}]*\}/g, '')
  return flat === fields ? fields : own_fields(`{${flat}}`)
}

/** The answers in this source that tell what has come of a request by a bare number. */
export const numbered = (source: string): string[] =>
  [...source.matchAll(/^ {2}(SC_\w+): (.*\}|[^\n{]*\{\n[\s\S]*?^ {2}\})/gm)].flatMap(([, name = '', type = '']) =>
    /\bstate\??: (number|\d)/.test(own_fields(type)) ? name : [],
  )

/** What has come of a request has a name, so that `answer()` demands a line for each outcome. */
export const unnamed_states = (): string[] =>
  readdirSync(MESSAGES).flatMap((file) =>
    numbered(readFileSync(`${MESSAGES}/${file}`, 'utf8')).map(
      (name) => `${MESSAGES}/${file}: name the states of ${name} (see Said in fields.ts)`,
    ),
  )
