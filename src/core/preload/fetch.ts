import { because_of, cause, with_cause } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { oz_log } from '#core/log'
import { parser_data } from '#core/net/dispatch'
import { next_turn } from '#core/net/doubts'
import { look_up_doubts, NetLoader } from '#core/net/NetLoader'
import { BATCH, entries_of, items_of, type NetReply, type NetRequest, succeeded } from '#core/net/order'
import { load_table } from '#core/tables/load'
import { fronts } from '#core/tools/fronts'
import { attempt } from '#engine/attempt'
import { clock } from '#engine/clock'
import { resources } from '#engine/pictures/resources'
import type { Entry } from './view_order'

/** A picture group that takes longer is left to arrive by itself. */
export const GROUP_END = 20_000

const log = (error: unknown): void => oz_log(String(error), 'error')

/** Rejects when the promise takes longer than so many ms. */
export const in_time = <T>(ms: number, promise: Promise<T>): Promise<T> =>
  with_cause(
    new Promise((answer, fail) => {
      const timer = clock.after(ms, () => fail(new Error(`Nothing came in ${ms} ms`)))
      promise.then(answer, fail).finally(() => clock.cancel(timer))
    }),
  )

/** Waits for pictures: a view opens without those that cannot be had. */
export const pictures_in_time = (promise: Promise<unknown>): Promise<unknown> => in_time(GROUP_END, promise).catch(log)

type Data = Extract<Entry, { kind: 'data' }>

function request_of({ requests: [first, ...more] }: Data): NetRequest {
  const all = first ? [first, ...more] : []
  const batch = {
    t: BATCH,
    pt: all.map(({ t }) => t),
    ps: all.map(({ t, skip, difinfo, ...fields }) => fields),
  }
  return { ...(more.length ? batch : first), skip: true }
}

/** The answer, which the features get only when all else has arrived. */
const ask = (entry: Data): Promise<NetReply | undefined> =>
  with_cause(
    new Promise((answer) => {
      const cb = (reply?: NetReply) => answer(entry.requests[0]?.noback ? {} : reply)
      NetLoader.GET_OZ_LOADER({ type: 'pnet', param: request_of(entry), nop: true, cb })
    }),
  )

/** The server has not dealt with it. */
const is_left = (reply?: NetReply | null): boolean => Number(reply?.ret) === -1

/** The reply to each of the requests. */
const replies_to = ({ requests }: Data, answer: NetReply): readonly (NetReply | null)[] =>
  requests.length > 1 && succeeded(answer) ? items_of(answer).flatMap(entries_of) : [answer]

/** What the view shows of it may not be all that she has. */
function tell_of_gaps(requests: readonly NetRequest[]): void {
  const text = AppConfig.ILANG.ner1 + requests.map(({ t }) => t).join()
  if (requests.length) (cause().unasked ? oz_log : fronts.float)(text)
}

/**
 * Asks once more for what the server has not dealt with. Where it leaves that again, perhaps because it knows no such request,
 * the view opens without it, and she is told.
 */
async function ask_twice(entry: Data): Promise<NetReply | undefined> {
  const answer = await ask(entry)
  if (!answer) return undefined
  const replies = replies_to(entry, answer)
  const rest = { ...entry, requests: entry.requests.filter((_, place) => is_left(replies[place])) }
  if (!rest.requests.length) return answer
  const again = await ask(rest)
  if (!again) return undefined
  const late = [...replies_to(rest, again)]
  tell_of_gaps(rest.requests.filter((_, place) => is_left(late[place])))
  const whole = replies.map((reply) => {
    const last = is_left(reply) ? late.shift() : reply
    return is_left(last) ? {} : last
  })
  return replies.length > 1 ? { ...answer, data: { t: BATCH, data: whole } } : (whole[0] ?? undefined)
}

/** What came, if anything: for a table or pictures an empty answer. */
async function fetch_one(entry: Entry, may_lack: boolean): Promise<NetReply | undefined> {
  if (entry.kind === 'data') return may_lack ? ask(entry) : ask_twice(entry)
  if (entry.kind === 'api') return (await load_table(entry.name)) ? {} : undefined
  await pictures_in_time(resources.loadGroup(entry.name))
  return {}
}

/** The features learn what was asked, and when. */
function hand_over(entry: Entry | undefined, asked_turn: number, answer?: NetReply): void {
  const request = entry?.kind === 'data' ? request_of(entry) : {}
  attempt(() => parser_data(answer, request, asked_turn))
  look_up_doubts()
}

/** With `may_lack` the view does without data that the server refuses. */
function is_missing(entry: Entry, answer: NetReply | undefined, may_lack: boolean): boolean {
  const can_do_without = may_lack && entry.kind === 'data' && entry.requests.length === 1
  return !succeeded(answer) && !(answer && can_do_without)
}

/** The first of them that turns out to be missing; nothing once all have come. */
const first_missing = (entries: readonly Entry[], waits: readonly Promise<NetReply | undefined>[], may_lack: boolean) =>
  new Promise<Entry | undefined>((found) => {
    const looks = entries.map(async (entry, at) => {
      if (is_missing(entry, await waits[at], may_lack)) found(entry)
    })
    void Promise.allSettled(looks).then(() => found(undefined))
  })

/**
 * Fetches everything, then hands the answers to the features, in order. Answers with the data or table that is missing, as soon
 * as one is; the features get what comes nevertheless, for the throttle lets it come only once.
 */
export async function fetch_all(entries: readonly Entry[], may_lack: boolean): Promise<Entry | undefined> {
  const asked_turn = next_turn()
  // Who does without what is refused is not told of it.
  const why = { unasked: may_lack || cause().unasked, scene: '' }
  const waits = entries.map((entry) => fetch_one(entry, may_lack))
  const missing = await first_missing(entries, waits, may_lack)
  const hand = (answer: NetReply | undefined, at: number) =>
    because_of(why, () => hand_over(entries[at], asked_turn, answer))
  const given = waits.map((wait, at) => wait.then((answer) => hand(answer, at)))
  if (!missing) await Promise.all(given)
  return missing
}
