import { expect, test } from 'vitest'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { clock } from '#engine/clock'
import type { Fault } from './faults'
import { handlers } from './handler_files'
import { known } from './known'
import { ask, enter_game, open_page } from './playing'
import { respelled } from './spoiling'

/** Requests that only look something up. */
const LOOKS = /^CS_.*(MAIN|INFO|INIT|DATA|_ALL|LIST|DRESSED|TYPE_ITEM|BY_TYPE|RECORD|LOG)$/

/**
 * Clothes have no form of their own: whoever reads them expects any. Nobody reads what is left of a consort's childhood, and
 * the key of the line to the chat is made up anew each time.
 */
const OPEN = /\.(dress|clothes|wenhua|chat_key)\b|^ChatProxy.key/

/** What she knows when she has asked for everything. */
function learn(member: string, fault?: Fault): Record<string, unknown> {
  const { server } = open_page()
  server.faults.next = () => fault
  enter_game(member)
  const looks = Object.entries(OZ_NETS).filter(([name, t]) => LOOKS.test(name) && handlers.has(t))
  for (const [, t] of looks) ask({ t } as Request)
  clock.step(2000)
  return Object.fromEntries(Object.entries(known()).map(([field, text]) => [field, text && JSON.parse(text)]))
}

/** Where they differ, as "UnionProxy.union_mlist.*.level: 60 "60"". */
function differences(one: unknown, other: unknown, path: string): string[] {
  const [first, second] = [one, other].map((value) => JSON.stringify(value))
  if (first === second) return []
  const keys = typeof one === 'object' && typeof other === 'object' ? Object.keys({ ...one, ...other }) : []
  if (!keys.length) return [`${path}: ${first} ${second}`]
  const of = (record: unknown, key: string): unknown => Reflect.get(Object(record), key)
  return keys.flatMap((key) =>
    differences(of(one, key), of(other, key), `${path}.${Number.isNaN(Number(key)) ? key : '*'}`),
  )
}

test.each(['old1', 'top1'])('%s knows the same, however the server spells it', (member) => {
  const plain = learn(member)
  const other = learn(member, respelled)
  const places = new Map(
    Object.keys(plain)
      .flatMap((field) => differences(plain[field], other[field], field))
      .flatMap((line) => (OPEN.test(line) ? [] : [[line.replace(/: .*/, ''), line] as const])),
  )
  expect([...places.values()]).toEqual([])
})
