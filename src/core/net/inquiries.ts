import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'

/** Numbers of the requests whose type is an `Inquiry`. They come with the features; the start screen needs only this one. */
let inquiries: ReadonlySet<unknown> = new Set([OZ_NETS.CS_SERVER_INFO])

let entrances: ReadonlySet<unknown> = new Set()

const numbers_of = (names: readonly string[]) => new Set(names.map((name) => Reflect.get(OZ_NETS, name)))

export function expect_inquiries(names: readonly string[], opening: readonly string[] = []): void {
  inquiries = numbers_of(names)
  entrances = numbers_of(opening)
}

/** Does the request change nothing? Then each of its answers has to be a new one. */
export const is_inquiry = (t: Id): boolean => inquiries.has(String(t))

/** Does its answer open a place, if she has asked for that? */
export const is_entrance = (t: Id = ''): boolean => entrances.has(String(t))
