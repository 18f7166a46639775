/**
 * What the oldest browsers lack of the functions that the game uses. The page and its workers import it before everything
 * else. Newer browsers keep their own.
 */

function add(home: object, functions: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(functions))
    if (!(name in home)) Object.defineProperty(home, name, { value, configurable: true, writable: true })
}

type Test = (value: unknown, place: number, all: readonly unknown[]) => unknown

/** A place below 0 counts from the end. */
const from_start = ({ length }: ArrayLike<unknown>, place: number): number => (place < 0 ? length + place : place)

function at(this: ArrayLike<unknown>, place: number): unknown {
  return this[from_start(this, Math.trunc(place) || 0)]
}

function findLastIndex(this: readonly unknown[], test: Test): number {
  let place = this.length - 1
  while (place >= 0 && !test(this[place], place, this)) place--
  return place
}

/** Of plain data: lists and records. */
function copy_of(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copy_of)
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, copy_of(part)]))
}

add(String.prototype, { at })
add(Object, {
  hasOwn: (record: object, name: PropertyKey) => Object.getOwnPropertyDescriptor(record, name) !== undefined,
})
add(globalThis, { structuredClone: copy_of })
add(Array.prototype, {
  at,
  findLastIndex,
  findLast(this: readonly unknown[], test: Test) {
    return this[findLastIndex.call(this, test)]
  },
  toReversed(this: readonly unknown[]) {
    return [...this].reverse()
  },
  toSorted(this: readonly unknown[], compare?: (one: unknown, other: unknown) => number) {
    return [...this].sort(compare)
  },
  toSpliced(this: readonly unknown[], ...change: [start: number, count: number, ...added: unknown[]]) {
    const copy = [...this]
    copy.splice(...change)
    return copy
  },
  with(this: readonly unknown[], place: number, value: unknown) {
    const copy = [...this]
    copy[from_start(copy, place)] = value
    return copy
  },
})
