type Kind = 'number' | 'string' | 'boolean' | 'list' | 'record' | 'open' | 'function'

const kind_of = (value: unknown): Kind => {
  if (value === undefined || value === null) return 'open'
  return Array.isArray(value) ? 'list' : typeof value === 'object' ? 'record' : (typeof value as Kind)
}

/** The value in the form asked for, or nothing when it has none. */
function as_kind(value: unknown, kind: Kind): unknown {
  if (value === undefined || value === null) return undefined
  // A list or record is no number, text or yes.
  if (typeof value === 'object') return kind === 'open' || kind === kind_of(value) ? value : undefined
  if (kind === 'number') return Number.isFinite(Number(value)) ? Number(value) : undefined
  if (kind === 'string') return String(value)
  if (kind === 'boolean') return Boolean(Number(value))
  return kind === 'open' ? value : undefined
}

/** Takes over the fields that the proxy has, each in the form that it has there. What does not fit is left as it was. */
export function adopt(proxy: object, data: object): void {
  for (const [name, value] of Object.entries(data)) {
    if (!Object.hasOwn(proxy, name)) continue
    const taken = as_kind(value, kind_of(Reflect.get(proxy, name)))
    if (taken !== undefined) Reflect.set(proxy, name, taken)
  }
}
