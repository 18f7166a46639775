/*
 * Walks a reply beside the shapes in `found` and gives the paths of fields that they lack.
 * `surplus` picks a shape by the message's name, then `outside` and `beyond` call each other down
 * through nested records.
 */
import { found } from 'virtual:answers'
import { BATCH, entries_of, items_of, type NetReply, succeeded } from '#core/net/order'
import { name_of } from '#core/net/shape'

type Shape = Readonly<Record<string, string>>

function beyond(value: unknown, form: string, path: string): string[] {
  if (typeof value !== 'object' || !value) return []
  if (form.startsWith('|')) return beyond(value, form.slice(2), path)
  const inner = form.slice(1)
  if (form.startsWith('.')) return inner ? outside(value, found[inner] ?? {}, path) : []
  // Entries add no index to the path, so two with the same surplus field give it twice; `surplus`
  // merges them.
  return /^[*%]/.test(form) ? Object.values(value).flatMap((entry) => beyond(entry, inner, path)) : []
}

function outside(record: object, shape: Shape, path: string): string[] {
  return Object.entries(record).flatMap(([key, value]) => {
    // A field that the shape doesn't name takes the fallback form, if there is one.
    const form = shape[key] ?? shape['']
    if (value === undefined) return []
    return form === undefined ? `${path}.${key}` : beyond(value, form.replace(/-$/, ''), `${path}.${key}`)
  })
}

/** The fields of an answer that its type does not have: "SC_BUY_TILI.tili.left". */
export function surplus(reply: NetReply | null): string[] {
  if (!reply || !succeeded(reply)) return []
  const all = items_of(reply).flatMap((item) => {
    // Each entry is judged as a reply of its own, so a failed one drops out alone.
    if (Number(item.t) === BATCH) return entries_of(item).flatMap(surplus)
    const name = name_of(item)
    return found[name] ? outside(item, { t: '', state: '', ...found[name] }, name) : []
  })
  return [...new Set(all)]
}
