/**
 * Gives an answer the form that its type promises, since features read it as if it had it. A server may write a number or a
 * list as a text, a list as a map, and a map without entries as a list.
 */
import { is_record, keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { as_id, as_number } from '#core/numbers'
import { is_inquiry } from './inquiries'
import {
  BATCH,
  entries_of,
  type Item,
  ids_of,
  in_order,
  items_of,
  type NetReply,
  type NetRequest,
  succeeded,
} from './order'

/**
 * Answer > the forms of its fields: "'" a text, "#" a number or text, "!" a number or null, "?" yes or no, "~" anything, "^"
 * what an opponent fights with, "." a record, ".7" one with the fields that "7" names, "*" a list and "%" a record by keys,
 * both followed by what they hold; "|#" and "|'" are followed by a list or record that may have such a plain value in its
 * place. "-" ends the form of a field's list or record that may be missing. What has no form is a number. The name "" is any
 * field, or answer, that has no form of its own.
 */
type Promised = Readonly<Record<string, string>>

/** What the start screen needs to know. The others come with the features that take them. */
let promised: Promised = {
  SC_SERVER_INFO: 'server_list*. user_info%.role last|#%.visit ~',
  role: 'user_id ~',
  visit: 'sid time',
  '': '~',
}
let shapes = new Map<string, ReadonlyMap<string, string>>()

export function expect_answers(all: Promised): void {
  promised = all
  shapes = new Map()
}

function shape_of(name: string): ReadonlyMap<string, string> {
  const known = shapes.get(name)
  if (known) return known
  const fields = (promised[name] ?? promised[''] ?? '').match(/[^ ]+/g) ?? []
  const shape = new Map(fields.map((field) => [field.replace(/\W.*/, ''), field.replace(/^\w+/, '')]))
  shapes.set(name, shape)
  return shape
}

const has_id = (record: unknown, field: string): boolean => Number(Reflect.get(Object(record), field)) > 0

/** Without these nobody gets into the game. A member who has no role yet has an empty record of them. */
const USEFUL: { readonly [N in keyof Replies]?: (reply: Partial<Replies[N]>) => boolean } = {
  SC_SERVER_INFO: ({ server_list, user_info }) =>
    !!server_list?.some((server) => has_id(server, 'id')) &&
    !!user_info &&
    Object.values(user_info).every((role) => has_id(role, 'user_id')),
  SC_USER_INFO: (role) => has_id(role, 'user_id') || has_id(role, 'user_lv'),
}

/** The forms of a NetReply's own fields. */
const REPLY = new Map([
  ['ret', ''],
  ['time', ''],
  ['', '~'],
])

const names = new Map<string, string>(
  Object.entries(OZ_NETS).flatMap(([name, id]) => (name.startsWith('SC_') ? [[id, name] as const] : [])),
)

type Fields = Record<string, unknown>

/** No may be written as 0, "0" or nothing. */
const as_flag = (value: unknown): boolean => !['', '0', 'false'].includes(String(value ?? ''))

/** How what is neither a list nor a record is read. */
const PLAIN: Readonly<Record<string, (value: unknown) => unknown>> = {
  '': as_number,
  '!': (number) => (number === null || number === '' ? null : as_number(number)),
  "'": (text) => (typeof text === 'number' ? String(text) : (text ?? undefined)),
  '#': (id) => as_id(id) ?? undefined,
  '?': as_flag,
}

/** Awards as tables write them: "4#901#5|2#0#50", or "4#901#5;2#0#50" for one step of an event. */
const AWARDS = /^\d+#\d+#\d+/

/** The names of its fields. What is a list that came as a map has only places. */
const fields_of = (record: Fields): string[] => Object.keys(record).filter((key) => Number.isNaN(Number(key)))

/** Where an award belongs, "4#901#5" and [4, 901, 5] are one, too. */
function short_award(value: unknown, shape: ReadonlyMap<string, string>): Fields | undefined {
  if (!shape.has('shuliang') || (is_record(value) && fields_of(value).length)) return undefined
  const parts = typeof value === 'string' ? value.split('#') : Object.values(Object(value))
  if (parts.length < 3) return undefined
  const [type, id, shuliang] = parts.map(Number)
  return [type, id, shuliang].some(Number.isNaN) ? undefined : { type, id, shuliang }
}

/** The list or record that somebody has written as JSON. */
function from_json(value: unknown): unknown {
  try {
    return typeof value === 'string' && /^[[{]/.test(value) ? JSON.parse(value) : undefined
  } catch {
    return undefined
  }
}

/** Ids as tables write them: "1001|2001"; one may stand alone. */
const IDS = /^\d+(\|\d+)*$/

/** A list or record that may have come as a text. */
function unpacked(value: unknown, kind: string): unknown {
  if (kind === '*' && IDS.test(String(value))) return String(value).split('|')
  if (typeof value !== 'string') return value
  return AWARDS.test(value) ? value.split(/[|;]/) : from_json(value)
}

/** Very large ones may be written as "1.5E+18". */
const WRITTEN_NUMBER = /^-?\d+(\.\d+)?(e[+-]\d+)?$/i

/** Its places are counted from 0 on, without a gap. */
const is_whole_list = (record: Fields): boolean => {
  const places = Object.keys(record)
  return places.length > 0 && places.every((key, place) => key === String(place))
}

/**
 * What an opponent fights with, at any depth: numbers in place of texts that write one, and lists in place of maps. A name
 * stays: somebody may be called "7".
 */
function combat_data(value: unknown, field = ''): unknown {
  if (typeof value === 'string') {
    if (field.endsWith('name') || !WRITTEN_NUMBER.test(value)) return value
    return field.endsWith('id') ? as_id(value) : Number(value)
  }
  if (!is_record(value)) return value
  for (const [key, inner] of Object.entries(value)) value[key] = combat_data(inner, key)
  return is_whole_list(value) ? Object.values(value) : value
}

/** What a list holds, whether it came as one or as a map. Where records belong, a record of that kind is the only one. */
function entries_in(list: Fields, inner: string): readonly unknown[] {
  const entries = Object.values(list)
  if (!inner.startsWith('.') || Array.isArray(list)) return entries
  const shape = shape_of(inner.slice(1))
  const names = fields_of(list)
  return names.some((name) => shape.has(name)) || (names.length && !entries.some(is_record)) ? [list] : entries
}

/** What can't be read is left out. In tests that is an error: the type, or the answer, is wrong. */
function leave_out(place: string, value: unknown): void {
  // A server may say that there is nothing in its own way.
  if (value) oz_log(`${place} can't be read`, 'error')
}

/** The value in that form, or nothing when it can't be read so. Its place is told as "SC_HERO_INFO.data.equip". */
function formed(value: unknown, form: string, place: string): unknown {
  const kind = form.charAt(0)
  const inner = form.slice(1)
  if (kind === '~') return value
  if (kind === '|') {
    const record = is_record(value) ? value : from_json(value)
    return record ? formed(record, form.slice(2), place) : formed(value, form.charAt(1), place)
  }
  const read = PLAIN[kind]
  if (read) return is_record(value) ? undefined : read(value)
  const award = kind === '.' && inner && short_award(value, shape_of(inner))
  if (award) return award
  // Nothing may be written as null, "null", "", 0 or false.
  if (!value || value === 'null') return kind === '*' ? [] : kind === '%' ? keyed() : undefined
  const whole = unpacked(value, kind)
  if (!is_record(whole)) return undefined
  if (kind === '^') return combat_data(whole)
  if (kind === '*') return formed_list(whole, inner, place)
  const record = Array.isArray(whole) ? keyed({ ...whole }) : whole
  if (kind === '%') return fill(record, new Map([['', inner]]), place)
  if (!inner) return record
  // A list has places, but no fields.
  if (Array.isArray(whole) && whole.length) return undefined
  if (told_whole && says_more(record)) add_lists(record, shape_of(inner))
  return fill(record, shape_of(inner), place)
}

/** Those of its entries that can be read. */
function formed_list(list: Fields, inner: string, place: string): unknown[] {
  return entries_in(list, inner).flatMap((entry) => {
    const read = entry === null ? undefined : formed(entry, inner, place)
    if (read === undefined) leave_out(place, entry)
    return read === undefined ? [] : [read]
  })
}

/** Each field in its form. */
function fill(record: Fields, shape: ReadonlyMap<string, string>, place: string): Fields {
  for (const key of Object.keys(record)) {
    const value = record[key]
    const form = shape.get(key) ?? shape.get('') ?? ''
    if (form ? form === '~' : typeof value === 'number') continue
    const may_lack = form.endsWith('-')
    const read = formed(value, may_lack ? form.slice(0, -1) : form, `${place}.${key}`)
    if (may_lack && form.startsWith('.') && is_empty(read)) delete record[key]
    else if (read !== undefined) record[key] = read
    else {
      delete record[key]
      leave_out(`${place}.${key}`, value)
    }
  }
  return record
}

const is_empty = (record: unknown): boolean => is_record(record) && !Object.keys(record).length

/**
 * The answer that is being read tells how something stands, and so do the records in it. Another one's may have only what has
 * changed.
 */
let told_whole = false

/** Than how it went. */
const says_more = (answer: Fields): boolean => Object.keys(answer).some((key) => key !== 't' && key !== 'state')

/** A server may leave out a list because it is empty. */
function add_lists(answer: Fields, shape: ReadonlyMap<string, string>): void {
  for (const [key, form] of shape)
    if (/^[*%]/.test(form) && !form.endsWith('-')) answer[key] ??= form.startsWith('*') ? [] : keyed()
}

/** The name of an answer, such as "SC_BUY_INFO". */
export const name_of = ({ t }: Item): string => names.get(`${t}_1`) ?? ''

/** Gives one answer the form of its type. The number of its message, `t`, stays as it came. */
function shape_item(item: Fields, name: string): void {
  const { t } = item
  told_whole = is_inquiry(String(t))
  // Who asks how something stands, and hears nothing, not even a state that might refuse her, finds it empty.
  const is_told = says_more(item) || (told_whole && !('state' in item))
  // What she can't go on without is asked for again: a missing list is none that is empty.
  if (is_told && !(name in USEFUL)) add_lists(item, shape_of(name))
  Object.assign(fill(item, shape_of(name), name), { t })
}

/** Who has a role that can't be read is no new member: without `user_info` the answer is asked for again. */
function shape_server_info(item: Fields): void {
  const came = { servers: size_of(item.server_list), roles: size_of(item.user_info) }
  shape_item(item, 'SC_SERVER_INFO')
  if (!knows_her_roles(item, came)) delete item.user_info
}

/**
 * Gives the answer to a request the form of its type. `pt` are the messages of a batch. A refusal says only why: nothing was
 * promised in it.
 */
export function shape_answer(reply: NetReply | null, pt: readonly Id[] = []): void {
  if (!is_record(reply)) return
  fill(reply, REPLY, 'reply')
  if (!succeeded(reply)) return
  for (const item of items_of(reply)) {
    const name = name_of(item)
    if (Number(item.t) === BATCH) {
      item.data = in_order(Object(item.data), pt)
      for (const entry of entries_of(item)) shape_answer(entry)
    } else if (name === 'SC_SERVER_INFO') shape_server_info(item as Fields)
    else if (name) shape_item(item as Fields, name)
  }
}

/** How many entries a list or record has, also one that is written as JSON. */
const size_of = (value: unknown): number =>
  Object.keys(Object(typeof value === 'string' ? from_json(value) : value)).length

/**
 * Could all be read of her roles, and of the servers where she has them? So many have come. A server is missing for good
 * when everything that the list has can be read.
 */
function knows_her_roles({ server_list, user_info }: Fields, came: { servers: number; roles: number }): boolean {
  const listed = Object.values(Object(server_list)).map((server) => Number(Reflect.get(Object(server), 'id')))
  const is_whole = listed.length === came.servers && listed.every(Boolean)
  const own = Object.keys(Object(user_info)).map(Number)
  return own.length === came.roles && own.every((id) => id && (is_whole || listed.includes(id)))
}

/** What the server did answer. */
const items_in = (reply: NetReply | null): readonly Item[] =>
  reply && succeeded(reply)
    ? items_of(reply).flatMap((item) => (Number(item.t) === BATCH ? entries_of(item).flatMap(items_in) : item))
    : []

/** Was something asked for that she can't go on without, and does the answer lack it? */
export const is_useless = (reply: NetReply, asked: NetRequest): boolean =>
  items_in(reply).some((item) => {
    if (!ids_of(asked).map(String).includes(String(item.t))) return false
    const is_useful: ((item: Item) => boolean) | undefined = Reflect.get(USEFUL, name_of(item))
    return is_useful?.(item) === false
  })
