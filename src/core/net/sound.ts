/** Whether an answer is what its type promises. Features read it as if it were. */
import { keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { BATCH, entries_of, type Item, items_of, type NetReply, succeeded } from './order'

/**
 * Answer > its fields that hold a record ("x."), records by their keys ("x%"), a list of records ("x*") or one of numbers
 * or texts ("x#"). A name behind the mark says where the fields of these records stand.
 */
type Promised = Readonly<Record<string, string>>

/** What the start screen needs to know. The others come with the features that take them. */
let promised: Promised = { SC_SERVER_INFO: 'server_list* user_info.' }

export function expect_answers(all: Promised): void {
  promised = all
}

const has_id = (record: unknown, field: string): boolean => Number(Reflect.get(Object(record), field)) > 0

/** Without these nobody gets into the game. A member who has no role yet has an empty record of them. */
const USEFUL: { readonly [N in keyof Replies]?: (reply: Partial<Replies[N]>) => boolean } = {
  SC_SERVER_INFO: ({ server_list, user_info }) =>
    !!server_list?.some((server) => has_id(server, 'id')) &&
    !!user_info &&
    Object.values(user_info).every((role) => has_id(role, 'user_id')),
  SC_USER_INFO: (role) => has_id(role, 'user_id'),
  SC_CREATE_ROLE: (reply) => Number(reply.state) !== 1 || has_id(reply, 'user_id'),
}

const names = new Map<string, string>(
  Object.entries(OZ_NETS).flatMap(([name, id]) => (name.startsWith('SC_') ? [[id, name] as const] : [])),
)

type Fields = Record<string, unknown>

const is_record = (value: unknown): value is Fields => typeof value === 'object' && value !== null
const is_plain = (value: unknown): boolean => typeof value === 'string' || typeof value === 'number'
/** A list or record may come as a text of its own. */
const is_packed = (value: unknown): boolean => typeof value === 'string' && /^[[{]/.test(value)

/** Takes out what its readers could not read. Was something else than a list or record in the place of one? */
function mend_record(record: Fields, shape: string): boolean {
  const fields = promised[shape]?.split(' ') ?? []
  return fields.map((field) => mend_field(record, field, shape)).every(Boolean)
}

function mend_field(record: Fields, field: string, shape: string): boolean {
  const [, key = '', kind, inner = ''] = /^(\w+)(\W)(\w*)$/.exec(field) ?? []
  const value = record[key]
  if (is_record(value)) return kind === '.' ? mend_record(value, inner) : mend_entries(record, key, kind, inner, shape)
  if (is_packed(value)) return true
  // A server may say that there is nothing in its own way.
  delete record[key]
  if (value) oz_log(`${shape} has no list or record in ${key}`, 'error')
  return !value
}

/** Leaves out the entries that can't be read. Was one of them a record, with something else than it promises inside it? */
function mend_entries(record: Fields, key: string, kind: string | undefined, inner: string, shape: string): boolean {
  const all = Object.entries(record[key] as Fields)
  const good: typeof all = []
  let sound = true
  for (const [name, entry] of all) {
    if (kind === '#' ? !is_plain(entry) : !is_record(entry)) continue
    if (!is_record(entry) || mend_record(entry, inner)) good.push([name, entry])
    else sound = false
  }
  if (good.length === all.length) return true
  record[key] = Array.isArray(record[key]) ? good.map(([, entry]) => entry) : keyed(Object.fromEntries(good))
  oz_log(`${shape} has entries of ${key} that are none`, 'error')
  return sound
}

/** What the server did answer. A refusal says only why: nothing was promised in it. */
const items_in = (reply: NetReply | null): readonly Item[] =>
  reply && succeeded(reply)
    ? items_of(reply).flatMap((item) => (Number(item?.t) === BATCH ? entries_of(item).flatMap(items_in) : (item ?? [])))
    : []

/** Leaves of the answer only what can be read. False: something of it could not. */
export const mend = (reply: NetReply): boolean =>
  items_in(reply)
    .map((item) => mend_record(item as Fields, names.get(`${item.t}_1`) ?? ''))
    .every(Boolean)

/** Does it lack what she can't go on without? */
export const is_useless = (reply: NetReply): boolean =>
  items_in(reply).some((item) => {
    const is_useful: ((item: Item) => boolean) | undefined = Reflect.get(USEFUL, names.get(`${item.t}_1`) ?? '')
    return is_useful?.(item) === false
  })
