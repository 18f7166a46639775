import { readdirSync, readFileSync } from 'node:fs'

const MESSAGES = 'src/core/names/messages'
/** Answers that are older than the names of states, a line each. Whoever names those of one deletes its line. */
const OLD = 'dev/unnamed_states.txt'

/** The answers in this source that tell what has come of a request by a bare number. */
export const numbered = (source: string): string[] =>
  [...source.matchAll(/^ {2}(SC_\w+): (.*\}|\{\n[\s\S]*?^ {2}\})/gm)].flatMap(([, name = '', type = '']) =>
    /\bstate\??: number\b/.test(type) ? name : [],
  )

/** A new answer names its states by an enum, so that `answer()` demands a line for each. */
export function unnamed_states(): string[] {
  const old = new Set(readFileSync(OLD, 'utf8').split('\n').filter(Boolean))
  const files = readdirSync(MESSAGES).map((file) => `${MESSAGES}/${file}`)
  const found = files.flatMap((file) => numbered(readFileSync(file, 'utf8')).map((name) => ({ file, name })))
  const named = [...old].filter((name) => !found.some((each) => each.name === name))
  return [
    ...found
      .filter(({ name }) => !old.has(name))
      .map(({ file, name }) => `${file}: name the states of ${name} by an enum`),
    ...named.map((name) => `${OLD}: ${name} is there no more, or names its states: delete its line`),
  ]
}
