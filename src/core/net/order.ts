import type { Id } from '#core/Main'
import type { SendFlags } from '#core/names/messages'

/** What a feature asks the game server: `t` names the message, the other fields are its own. */
export interface NetRequest extends SendFlags {
  t?: Id
  /** A batch: the messages' ids, and the fields of each in the same order. */
  pt?: readonly Id[]
  ps?: readonly object[]
  [field: string]: unknown
}

/** What the server says: `data` is one item or a list of items, each with the id of its message in `t`. */
export interface NetReply {
  /** One of RET; absent for success. */
  ret?: number
  msg?: string
  data?: unknown
  /** Server time in seconds. */
  time?: number
  /** The same where it is too old to set the clock by. */
  old_time?: number
}

/** What answers one message: its id and the message's own fields. */
export interface Item {
  t?: Id
  data?: unknown
}

/** Message id of a batch, and of the item that answers it. */
export const BATCH = 9999

/** What the server knows a request by, however often it comes, and when it was first asked. */
export interface Known {
  readonly rid: string
  /** In ms, by the device's clock. */
  readonly asked_at: number
  /** The same as a turn, by which `doubts` tells what came first: see `next_turn`. */
  readonly asked_turn: number
}

/** One thing to fetch. */
export interface LoadOrder {
  /** net: a game request. pnet: one of a preload. json: the table named by `t`. self: raw text. "": a path, with its `url`. */
  type: 'net' | 'pnet' | 'json' | 'self' | ''
  param: NetRequest
  url?: string
  /** Kept by whoever may give the order again after it was given up: the server then answers as before. */
  known?: Known
  /** The answer is for the callback alone: it is not handed to the features. */
  nop?: boolean
  /**
   * Called exactly once, however the order ends: with the reply, whatever its code (json: the table's name, self: the
   * text), or with nothing when no answer came or the throttle held the request back.
   */
  // biome-ignore lint/suspicious/noExplicitAny: the answer has the shape that its type says
  cb?: (answer?: any, id?: string) => void
  /** Owner of the callback. */
  m?: unknown
}

/** Ids of the messages that a request carries. */
export const ids_of = ({ t, pt }: NetRequest): readonly Id[] => pt ?? (t === undefined ? [] : [t])

/** The request's id in messages and logs: "1103", or "1103-2101" for a batch. */
export const id_of = (request: NetRequest): string => ids_of(request).join('-')

const FLAGS = new Set(['skip', 'noback', 'nowait', 'xh', 'difinfo', 'enters', 'unasked'])

/** Its own fields, without the ways of sending. */
export const bare = (request: NetRequest): NetRequest =>
  Object.fromEntries(Object.entries(request).filter(([name]) => !FLAGS.has(name)))

/** Equal for requests that ask the same. A role is created once, whatever name is tried. */
export function key_of({ param, url = '' }: LoadOrder): string {
  const free = Number(param.t) === 1003 ? 'name' : ''
  const fields = Object.entries(param)
    .filter(([name]) => !FLAGS.has(name) && name !== free)
    .sort(([one], [other]) => (one < other ? -1 : 1))
  return url + JSON.stringify(fields.map(([name, value]) => [name, typeof value === 'object' ? value : String(value)]))
}

/** Did the server do what was asked? */
export const succeeded = (reply?: NetReply | null): boolean => Boolean(reply && !reply.ret)

const is_item = (value: unknown): value is Item => ['string', 'number'].includes(typeof Object(value).t)

/** One, or several. */
const parts_of = ({ data }: NetReply): readonly unknown[] => (is_item(data) ? [data] : Object.values(Object(data)))

/** The items of a reply. Whatever does not name its message is none. */
export const items_of = (reply: NetReply): readonly Item[] => parts_of(reply).filter(is_item)

/** Does it say anything that is no item? */
export const has_strays = (reply: NetReply): boolean => parts_of(reply).some((part) => part && !is_item(part))

/** The whole replies inside an item that answers a batch, in the order asked. One that the server left out is null. */
export const entries_of = ({ data }: Item): readonly (NetReply | null)[] => Object.values(Object(data))

/** The replies of a batch in the order asked: a server may name each by the message that it answers. */
export function in_order(replies: Readonly<Record<string, unknown>>, pt: readonly Id[]): readonly unknown[] {
  const by_message = pt.some((id) => String(id) in replies)
  return by_message ? pt.map((id) => replies[String(id)]) : Object.values(replies)
}

/** Ids of the request's messages that did not succeed. */
export function failures(request: NetRequest, reply?: NetReply): readonly Id[] {
  const ids = ids_of(request)
  if (!reply || !succeeded(reply)) return ids
  if (!request.pt) return []
  const batch = items_of(reply).find((item) => Number(item?.t) === BATCH)
  const entries = batch ? entries_of(batch) : []
  return ids.filter((_, index) => !succeeded(entries[index]))
}
