/*
 * Checks what the gathering of handler files tells and what it still serves. The first test takes
 * the faults found when the real folder was loaded on import, the second hands `gather` four
 * made-up files. The last one runs nothing: it follows the imports through the source text,
 * starting at the login.
 */
import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import type { Visit } from './define'
import { faults, gather } from './handler_files'
import { corner } from './World'

test('no file of handlers is left out, and no request has two', () => {
  expect(faults).toEqual([])
})

test('a broken file, a second handler and a second corner are told, and the rest is served', async () => {
  const answer = () => ({ state: plain_outcome.done })
  const { handlers, faults } = await gather({
    a: async () => ({ handlers: { CS_BUY_INFO: answer } }),
    b: () => Promise.reject(new Error('unfinished')),
    c: async () => ({ handlers: { CS_BUY_INFO: answer, CS_BUY_TILI: answer } }),
    d: async () => corner('purse', () => ({})) && {},
  })
  // Faults come in the order of the files, though b has failed before any was taken.
  expect(faults).toEqual([
    'b is left out: Error: unfinished',
    'CS_BUY_INFO has a handler in a and one in c',
    'd is left out: Error: Two corners are called "purse"',
  ])
  // Identity counts here: the very function that c exports is served.
  expect(handlers.get(OZ_NETS.CS_BUY_TILI)).toBe(answer)
  expect(() => handlers.get(OZ_NETS.CS_BUY_INFO)?.({} as never, {} as Visit)).toThrow('in a and one in c')
})

test('the login needs no handlers but the purse: any other may be broken, and members still get in', () => {
  // A Set hands out entries added during its own loop, so imports of imports are followed too.
  const needed = new Set(['dev/server/handlers/login.ts'])
  for (const file of needed)
    for (const [, path] of readFileSync(file, 'utf8').matchAll(/^import (?!type )[^']*'(\.[^']*)(?<!\.json)'/gm))
      needed.add(`${join(dirname(file), `${path}`)}.ts`)
  // The first entry is the login itself, hence the slice.
  expect([...needed].filter((file) => file.includes('handlers/')).slice(1)).toEqual(['dev/server/handlers/purse.ts'])
})
