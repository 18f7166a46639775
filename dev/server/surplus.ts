import { found } from 'virtual:answers'
import { OZ_NETS } from '#core/names/nets'
import { BATCH, entries_of, items_of, type NetReply, succeeded } from '#core/net/order'

type Shape = Readonly<Record<string, string>>

const names = new Map<string, string>(Object.entries(OZ_NETS).map(([name, id]) => [id, name]))

function beyond(value: unknown, form: string, path: string): string[] {
  if (typeof value !== 'object' || !value) return []
  if (form.startsWith('|')) return beyond(value, form.slice(2), path)
  const inner = form.slice(1)
  if (form.startsWith('.')) return inner ? outside(value, found[inner] ?? {}, path) : []
  return /^[*%]/.test(form) ? Object.values(value).flatMap((entry) => beyond(entry, inner, path)) : []
}

function outside(record: object, shape: Shape, path: string): string[] {
  return Object.entries(record).flatMap(([key, value]) => {
    const form = shape[key] ?? shape['']
    if (value === undefined) return []
    return form === undefined ? `${path}.${key}` : beyond(value, form, `${path}.${key}`)
  })
}

/** The fields of an answer that its type does not have: "SC_BUY_TILI.tili.left". */
export function surplus(reply: NetReply | null): string[] {
  if (!reply || !succeeded(reply)) return []
  const all = items_of(reply).flatMap((item) => {
    if (Number(item.t) === BATCH) return entries_of(item).flatMap(surplus)
    const name = names.get(`${item.t}_1`) ?? ''
    return found[name] ? outside(item, { t: '', state: '', ...found[name] }, name) : []
  })
  return [...new Set(all)]
}
