import { find_proxy } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import { BATCH, entries_of, items_of, type NetReply, succeeded } from './order'
import { name_of } from './shape'

const ROLES = ['SC_CREATE_ROLE', 'SC_USER_INFO']

type Shape = Readonly<Record<string, string>>
/** The forms of all fields, of answers by their name and of the records in them by a number: see dev/answers.ts. */
type Shapes = Readonly<Record<string, Shape>>

function beyond(value: unknown, form: string, path: string, shapes: Shapes): string[] {
  if (typeof value !== 'object' || !value) return []
  if (form.startsWith('|')) return beyond(value, form.slice(2), path, shapes)
  const inner = form.slice(1)
  if (form.startsWith('.')) return inner ? outside(value, shapes[inner] ?? {}, path, shapes) : []
  return /^[*%]/.test(form) ? Object.values(value).flatMap((entry) => beyond(entry, inner, path, shapes)) : []
}

function outside(record: object, shape: Shape, path: string, shapes: Shapes): string[] {
  return Object.entries(record).flatMap(([key, value]) => {
    const form = shape[key] ?? shape['']
    if (value === undefined) return []
    return form === undefined ? `${path}.${key}` : beyond(value, form.replace(/-$/, ''), `${path}.${key}`, shapes)
  })
}

/** The fields of an answer that its type does not have: "SC_BUY_TILI.tili.left". */
export function surplus(reply: NetReply | null, shapes: Shapes): string[] {
  if (!reply || !succeeded(reply)) return []
  const all = items_of(reply).flatMap((item) => {
    if (Number(item.t) === BATCH) return entries_of(item).flatMap((entry) => surplus(entry, shapes))
    const name = name_of(item)
    return shapes[name] ? outside(item, { t: '', state: '', ...shapes[name] }, name, shapes) : []
  })
  return [...new Set(all)]
}

/** The states of an answer that its type does not list: "SC_BUY_TILI.state 9". */
function odd_states(reply: NetReply | null, states: Readonly<Record<string, readonly number[]>>): string[] {
  if (!reply || !succeeded(reply)) return []
  return items_of(reply).flatMap((item) => {
    if (Number(item.t) === BATCH) return entries_of(item).flatMap((entry) => odd_states(entry, states))
    const state = 'state' in item ? Number(item.state) : undefined
    const name = name_of(item)
    return state === undefined || (states[name]?.includes(state) ?? true) ? [] : `${name}.state ${state}`
  })
}

/** What a role's data has beyond its proxy, which takes over the fields that it has itself: "SC_USER_INFO.level". */
const odd_role_fields = (reply: NetReply, shapes: Shapes): string[] =>
  items_of(reply).flatMap((item) => {
    const name = name_of(item)
    if (!succeeded(reply) || !ROLES.includes(name)) return []
    const known = { t: '', state: '', ...shapes[name] }
    const is_known = (field: string) => field in known || Object.hasOwn(find_proxy('GameProxy') ?? {}, field)
    return Object.keys(item).flatMap((field) => (is_known(field) ? [] : `${name}.${field}`))
  })

/** Tells whoever writes a server which names and states nobody knows. Only for her the page fetches all that there are. */
export async function tell_surplus(reply: NetReply): Promise<void> {
  // What takes the answer may add fields of its own.
  const came = structuredClone(reply)
  const { shapes, states } = await import('virtual:shapes')
  const odd = [...surplus(came, shapes), ...odd_role_fields(came, shapes), ...odd_states(came, states)]
  for (const what of odd) oz_log(`${what} is not known`, 'error')
}
