/**
 * The habits of a game server that owes this page nothing, as changes to the local server's answers: it refuses what nobody
 * has tapped for, lists an old and a coming run beside each event, and writes "nothing" in any way.
 */
import { inquiries } from 'virtual:answers'
import { shapes } from 'virtual:shapes'
import { NEVER } from '#activity/state/entry'
import { is_record } from '#core/keyed'
import { BATCH, entries_of, type Item, items_of, type NetReply, succeeded } from '#core/net/order'
import { name_of } from '#core/net/shape'
import { DAY, HOUR } from './daily'

type Fields = Record<string, unknown>

/** One of the ways in which "nothing" may be written; what is undefined is left out. */
type Picker = <T>(ways: readonly T[]) => T | undefined

const EMPTY = [undefined, null, [], {}, '', 0]
/** Without these nobody gets in; and who is refused the last has been sent away from her guild. */
const GRANTED = ['SC_SERVER_INFO', 'SC_USER_INFO', 'SC_ACTY_INFO', 'SC_UNION_DONATE_INFO']
/** The answers of all other requests that only look something up. */
const REFUSED = new Set(inquiries.map((name) => name.replace('CS_', 'SC_')).filter((name) => !GRANTED.includes(name)))

const is_empty = (value: unknown): boolean => value === null || (is_record(value) && !Object.keys(value).length)

/** The value as this server writes it, by the form that its type has: see dev/answers.ts. */
function rewrite(value: unknown, form: string, pick: Picker): unknown {
  const may_lack = form.endsWith('-')
  const kind = form.charAt(0)
  if (kind === '|') return is_record(value) ? rewrite(value, form.slice(2), pick) : value
  if (kind === '' && value === 0) return pick([0, '0', '', null])
  if (kind === '?' && value === false) return pick([undefined, null, '', 0])
  if (kind === "'" && value === '') return pick([undefined, null, ''])
  if (!/[*%.]/.test(kind)) return value
  // Without a field that may be missing, all stays as it was.
  if (is_empty(value)) return pick(may_lack && kind !== '.' ? EMPTY.slice(1) : EMPTY)
  if (!is_record(value)) return value
  const inner = form.slice(1).replace(/-$/, '')
  if (kind === '.') return rewrite_fields(value, shapes[inner] ?? {}, pick)
  // A list of plain values has as many as before.
  const entries = Object.entries(value).map(([key, entry]) => [
    key,
    is_record(entry) && !is_empty(entry) ? rewrite(entry, inner, pick) : entry,
  ])
  return Array.isArray(value) ? entries.map(([, entry]) => entry) : Object.fromEntries(entries)
}

const rewrite_fields = (record: Fields, shape: Readonly<Fields>, pick: Picker): Fields =>
  Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, rewrite(value, String(shape[key] ?? shape[''] ?? '~'), pick)]),
  )

/** The entry, one that has ended and one that is still to come. Every other of these is listed as well. */
function with_neighbours(entry: Fields, place: number, now: number): Fields[] {
  const { id, startTime, endTime } = entry
  const start = Number(startTime)
  const end = Number(endTime)
  if (end >= NEVER || end < now) return [entry]
  const is_listed = place % 2 === 0
  const old = { startTime: start - 30 * DAY, endTime: Math.min(now, start) - HOUR }
  const coming = { startTime: end + 10 * DAY, endTime: end + 17 * DAY }
  return [
    {
      ...entry,
      ...old,
      id: 800_000_000 + Number(id),
      show_startTime: old.startTime,
      show_endTime: is_listed ? now + DAY : old.endTime,
    },
    entry,
    {
      ...entry,
      ...coming,
      id: 900_000_000 + Number(id),
      show_startTime: is_listed ? now - HOUR : coming.startTime,
      show_endTime: coming.endTime,
    },
  ]
}

const refused = ({ t = '' }: Item, pick: Picker): Item & { state: unknown } => ({ t, state: pick([0, 2, 3]) })

function foreign_item(item: Item, now: number, was_tapped: boolean, pick: Picker): Item {
  const name = name_of(item)
  if (!was_tapped && 'state' in item && REFUSED.has(name)) return refused(item, pick)
  const schedule = name === 'SC_ACTY_INFO' && Array.isArray(item.data) ? item.data : undefined
  const data = schedule?.flatMap((entry, place) => with_neighbours(entry, place, now))
  return {
    ...item,
    ...rewrite_fields({ ...item, ...(data && { data }) }, { ...shapes[name], t: '~', state: '~' }, pick),
  }
}

/** The local server's answer, as such a server gives it. */
export function foreign(reply: NetReply, was_tapped: boolean, random: () => number): NetReply {
  const pick: Picker = (ways) => ways[Math.floor(random() * ways.length)]
  const answer = (each: NetReply, now: number): NetReply => {
    if (!succeeded(each)) return each
    const items = items_of(each).map((item) =>
      Number(item.t) === BATCH
        ? { ...item, data: entries_of(item).map((entry) => entry && answer(entry, now)) }
        : foreign_item(item, now, was_tapped, pick),
    )
    return { ...each, data: items }
  }
  return answer(reply, reply.time ?? 0)
}
