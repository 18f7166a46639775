/*
 * Drives `PictureStore` without a renderer or painter: orders are only written down, and each test
 * hands over the textures itself. The usual path is `take`, which may order, then `deliver`, then
 * `leave`, after which the print is idle and may be destroyed. The lists `ordered`, `cancelled`
 * and `destroyed` record what the store asked for, and start empty with a new store before each
 * test.
 */
import type { Texture } from 'pixi.js'
import { beforeEach, expect, test } from 'vitest'
import { PictureStore, type Print } from './PictureStore'

const MEGABYTE = 1024 * 1024
const user = () => ({
  told: 0,
  printed() {
    this.told++
  },
})

let destroyed: string[] = []
let ordered: string[] = []
let cancelled: string[] = []
let store: PictureStore

/** A picture of one megabyte. */
const texture = (name: string) =>
  ({
    frame: { width: 512, height: 512 },
    source: { resolution: 1 },
    destroy: () => destroyed.push(name),
  }) as unknown as Texture

function deliver(print: Print): void {
  store.deliver(print, texture(print.key))
}

beforeEach(() => {
  destroyed = []
  ordered = []
  cancelled = []
  const order = ({ key }: Print) => {
    ordered.push(key)
    // `push` returns the new length, which is at least 1, so this cancel always succeeds and the
    // store drops the print.
    return { cancel: () => !!cancelled.push(key) }
  }
  store = new PictureStore(order, 2 * MEGABYTE)
})

test('what nobody shows stays until the budget is used up, then the oldest goes first', () => {
  const someone = user()
  const [a, b, c] = ['a', 'b', 'c'].map((key) => store.take(key, 1, someone)) as [Print, Print, Print]
  deliver(a)
  deliver(b)
  // b is left before a, though it was made later: age counts from when a print was last shown. The
  // third megabyte then costs b, and with two left the trimming stops before a.
  store.leave(b, someone)
  store.leave(a, someone)
  expect(destroyed).toEqual([])
  deliver(c)
  expect(destroyed).toEqual(['b'])
  expect(store.has('a')).toBe(true)
})

test('who shows a texture that has been dropped gets it again', () => {
  const someone = user()
  const print = store.take('a', 1, someone)
  deliver(print)
  const old = print.texture as Texture
  store.leave(print, someone)
  for (const key of ['b', 'c']) deliver(store.take(key, 1, user()))
  expect(destroyed).toEqual(['a'])
  // The store still knows which print the old texture came from. That print is gone, so a new one
  // is ordered and has no texture yet.
  const again = store.takeBack(old, someone)
  expect([again?.key, again?.texture, ordered]).toEqual(['a', null, ['a', 'b', 'c', 'a']])
  expect(store.takeBack(texture('foreign'), someone)).toBeNull()
})

test('what is shown is never dropped, and many may show it', () => {
  const first = user()
  const second = user()
  const print = store.take('a', 1, first)
  expect(store.take('a', 0.8, second)).toBe(print)
  deliver(print)
  expect([first.told, second.told]).toEqual([1, 1])
  store.leave(print, first)
  // Leaving twice must not count for the second user, who still shows the print.
  store.leave(print, first)
  for (const key of ['b', 'c', 'd']) deliver(store.take(key, 1, user()))
  expect(destroyed).toEqual([])
})

test('another size is another print, unless the one there serves', () => {
  // A print serves from 0.9 to 1.7 times the wish. Scale 1 serves 0.95, 0.6 (up to 1.02) and 1.05
  // (from 0.945), but is too large for 0.5 (up to 0.85) and too small for 2 (from 1.8). That makes
  // three orders: 1, 0.5 and 2.
  for (const scale of [1, 0.95, 0.6, 0.5, 1.05, 2]) store.take('a', scale, user())
  expect(ordered).toHaveLength(3)
})

test('an order is taken back when the last user leaves', () => {
  const first = user()
  const second = user()
  const print = store.take('a', 1, first)
  store.take('a', 1, second)
  store.leave(print, first)
  expect(cancelled).toEqual([])
  store.leave(print, second)
  expect(cancelled).toEqual(['a'])
  store.take('a', 1, first)
  expect(ordered).toEqual(['a', 'a'])
})

test('a picture that could not be had is asked for again by the next one who shows it', () => {
  const someone = user()
  const print = store.take('a', 1, someone)
  // The print stays, with neither texture nor order, so the next `take` finds it and orders again.
  store.deliver(print, null)
  expect([someone.told, print.texture]).toEqual([1, null])
  store.take('a', 1, user())
  expect(ordered).toEqual(['a', 'a'])
})
