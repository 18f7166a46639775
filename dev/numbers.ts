import { readFileSync } from 'node:fs'

const MESSAGES = 'src/core/names/nets.ts'

/** Messages that have the number of another one, with the next number that is free. */
export function twice_numbered(source = readFileSync(MESSAGES, 'utf8')): string[] {
  const messages = [...source.matchAll(/^ {2}([A-Z]\w+): '(\d+)'/gm)].map(([, name = '', number]) => ({
    name,
    number: Number(number),
  }))
  const next = Math.max(...messages.map(({ number }) => number)) + 1
  const first = new Map<number, string>()
  return messages.flatMap(({ name, number }) => {
    const other = first.get(number)
    first.set(number, other ?? name)
    return other ? `${MESSAGES}: ${name} has the number of ${other}. The next free one is ${next}` : []
  })
}
