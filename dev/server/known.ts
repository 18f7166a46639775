import { found } from '#boot/found_lazily'
import { find_proxy, type Proxies } from '#core/facade/proxies'

const PROXIES = new Set(['GameProxy', ...Object.values(found).flatMap(({ state = {} }) => Object.keys(state))])

/** What JSON would write as null stands there as NO_NUMBER. */
export const NO_NUMBER = 'NaN'

function listed(_: string, value: unknown): unknown {
  if (Number.isNaN(value)) return NO_NUMBER
  return value instanceof Map || value instanceof Set ? [...value] : value
}

/** What all features know, as a text for each "Proxy.field". */
export function known(): Record<string, string> {
  const fields = [...PROXIES].flatMap((name) => {
    const proxy: object = find_proxy(name as keyof Proxies) ?? {}
    const text = (field: string) => JSON.stringify(Reflect.get(proxy, field), listed)
    return Object.getOwnPropertyNames(proxy).map((field) => [`${name}.${field}`, text(field)])
  })
  return Object.fromEntries(fields)
}
