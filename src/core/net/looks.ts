import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'

/** Numbers of the requests whose type is a `Look`. They come with the features; the start screen needs only this one. */
let looks: ReadonlySet<unknown> = new Set([OZ_NETS.CS_SERVER_INFO])

let entrances: ReadonlySet<unknown> = new Set()

const numbers_of = (names: readonly string[]) => new Set(names.map((name) => Reflect.get(OZ_NETS, name)))

export function expect_looks(names: readonly string[], opening: readonly string[] = []): void {
  looks = numbers_of(names)
  entrances = numbers_of(opening)
}

/** Does the request change nothing? Then each of its answers has to be a new one. */
export const is_look = (t: Id): boolean => looks.has(String(t))

/** Does its answer open a place, if she has asked for that? */
export const is_entrance = (t: Id = ''): boolean => entrances.has(String(t))
