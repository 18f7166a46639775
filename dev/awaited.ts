/** Part of the type check: an entry of src/core/names/awaited.ts that has been written is named in an error here. */
import type { Proxies } from '#core/facade/proxies'
import type { AwaitedNames } from '#core/names/awaited'
import type { Views } from '#core/views/names'

type Member = { [Name in keyof Proxies]: `${Name}.${keyof Proxies[Name] & string}` }[keyof Proxies]
type WrittenSoDeleteItsAwaitedLine = { [Name in keyof AwaitedNames & (Member | keyof Views)]: true }

export const written: WrittenSoDeleteItsAwaitedLine = {}
