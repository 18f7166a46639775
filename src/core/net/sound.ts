/** Whether an answer is what its type promises. Features read it as if it were. */
import { oz_log } from '#core/log'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { BATCH, entries_of, type Item, items_of, type NetReply, succeeded } from './order'

/** Answer > its fields that hold records ("x"), lists of records ("x*") and lists of numbers or texts ("x#"). */
type Promised = Readonly<Record<string, string>>

/** What the start screen needs to know. The others come with the features that take them. */
let promised: Promised = { SC_SERVER_INFO: 'server_list* user_info' }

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

const is_record = (value: unknown): boolean => typeof value === 'object' && value !== null
const is_plain = (value: unknown): boolean => typeof value === 'string' || typeof value === 'number'
/** A list or record may come as a text of its own. */
const is_packed = (value: unknown): boolean => typeof value === 'string' && /^[[{]/.test(value)

/** Takes out what its readers could not read. Was something else than a list or record in the place of one? */
function mend_item(item: Record<string, unknown>): boolean {
  const name = names.get(`${item.t}_1`) ?? ''
  let sound = true
  for (const field of promised[name]?.split(' ') ?? []) {
    const key = field.replace(/\W$/, '')
    const value = item[key]
    const is_entry = field.endsWith('*') ? is_record : is_plain
    if (Array.isArray(value) && field !== key) {
      if (value.every(is_entry)) continue
      item[key] = value.filter(is_entry)
      oz_log(`${name} has entries of ${key} that are none`, 'error')
    } else if (!is_record(value) && !is_packed(value)) {
      // A server may say that there is nothing in its own way.
      delete item[key]
      if (!value) continue
      sound = false
      oz_log(`${name} has no list or record in ${key}`, 'error')
    }
  }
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
    .map((item) => mend_item(item as Record<string, unknown>))
    .every(Boolean)

/** Does it lack what she can't go on without? */
export const is_useless = (reply: NetReply): boolean =>
  items_in(reply).some((item) => {
    const is_useful: ((item: Item) => boolean) | undefined = Reflect.get(USEFUL, names.get(`${item.t}_1`) ?? '')
    return is_useful?.(item) === false
  })
