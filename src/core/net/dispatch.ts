import { because_of, type Cause, cause, cause_here, still_here } from '#core/cause'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import type { Id } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { server } from '#core/time'
import { state_changed } from '#core/views/changed'
import { attempt } from '#engine/attempt'
import { doubts, next_turn } from './doubts'
import { is_entrance, is_inquiry } from './inquiries'
import {
  BATCH,
  entries_of,
  has_strays,
  type Item,
  id_of,
  items_of,
  type NetReply,
  type NetRequest,
  succeeded,
} from './order'
import { as_question } from './question'
import { tell_refusal } from './refusals'
import { name_of } from './shape'

/** A running guide may wait for this answer. */
export function tell_guide(id: Id): void {
  if (OZ_MARK.IN_GUIDE) attempt(() => retrv('GuideProxy').check_net_wait({ key: 'api', val: id }))
}

/** What an answer belongs to: the request, and for what cause it was sent. */
export interface Asked<Fields = NetRequest> extends Cause {
  readonly request: Fields
  /** It tells what was asked for, and has changed nothing. */
  readonly only_tells?: boolean
  /** When she first asked, and when the features heard the answer, in turns; when the server gave it, in seconds by its clock. */
  readonly asked_turn?: number
  readonly heard_turn?: number
  readonly time?: number
}

/**
 * Had the server carried this out already when it gave that other answer, which came sooner? Only what she had asked for by then
 * can have been. Within a second, and where it tells no time, it is taken to do things in the order in which she asks.
 */
export function is_counted_in(done: Asked<unknown>, other?: Asked<unknown>): boolean {
  if (done.asked_turn === undefined || !other?.heard_turn || done.asked_turn >= other.heard_turn) return false
  if (done.time && other.time && done.time !== other.time) return done.time < other.time
  return done.asked_turn < (other.asked_turn ?? 0)
}

/** Were both on their way at once, within one second by the server's clock? Then that was only a guess. */
export function may_be_swapped(done: Asked<unknown>, other?: Asked<unknown>): boolean {
  if (
    done.asked_turn === undefined ||
    !other?.heard_turn ||
    done.asked_turn === other.asked_turn ||
    done.asked_turn >= other.heard_turn
  )
    return false
  return !done.time || !other.time || done.time === other.time
}

const NONE: Asked = { request: {}, scene: '' }
let current = NONE

/** What was asked, while a command takes its answer. A command that waits for something keeps its second argument instead. */
export const asked = (): NetRequest => current.request
/** The same with its cause. */
export const answered = (): Asked => current

/**
 * Does the page open this by itself, so that it waits until no pop-up is open? Not what an answer opens, though the page may have
 * sent the request: it shows the end of something that she has begun, such as the goods of a payment, and she is waiting for that.
 * Nor what a guide leads her to.
 */
export function comes_by_itself(): boolean {
  const why = cause()
  // While a command takes an answer, the cause is that answer, unless the command itself says `by_itself`.
  return !!why.unasked && why !== current && !OZ_MARK.IN_GUIDE
}

/**
 * May what runs now open something, or change what she is choosing? An answer that only tells what was asked for may do so while
 * she who has asked still waits for it. What has been done, or has happened to her, is for her wherever she is.
 */
export const is_for_her = (): boolean => !current.only_tells || (!current.unasked && still_here(current))

/** For what has happened to her, though an answer only tells it, or leads her out of a place: it opens wherever she is. */
export const always = (tell: () => void): void =>
  answering({ ...current, only_tells: false, unasked: false, scene: '' }, tell)

/** The opposite: what is done again in her place opens nothing and says nothing. */
export const quietly = (run: () => void): void => answering({ ...NONE, only_tells: true, unasked: true }, run)

/** Runs the command of an answer, at once or when it has come late. One that nobody has asked for has no cause of its own. */
export function answering(to: Asked = NONE, command: (to: Asked) => void): void {
  const outer = current
  current = to
  try {
    if (to === NONE) command(to)
    else because_of(to, () => command(to))
  } finally {
    current = outer
  }
}

/** The same function, but it runs for this cause, though the answer to something else may call it. */
export function on_behalf(run: () => void): () => void {
  const why = cause_here()
  return () => answering(NONE, () => because_of(why, run))
}

/** How far the answer to that request is wanted. */
function wanted({ request: { t = '', enters }, unasked }: Asked): Pick<Asked, 'only_tells' | 'unasked'> {
  return is_entrance(t) ? { only_tells: true, unasked: !enters } : { only_tells: is_inquiry(t), unasked }
}

function deliver(item: Item | undefined, to: Asked): void {
  if (!item?.t) return
  if (Number(item.t) === BATCH) {
    const { pt, ps } = to.request
    entries_of(item).forEach((reply, index) => {
      parser_data(reply, { ...ps?.[index], t: pt?.[index] }, to.asked_turn, to.time)
    })
    return
  }
  if (!name_of(item)) oz_log(`No message has the number ${item.t}`, 'error')
  notice(`${item.t}_1`, item, String(to.request.t) === String(item.t) ? { ...to, ...wanted(to) } : to)
  tell_guide(item.t)
}

/**
 * Hands each item of a reply to its feature, in order, as the notice "<message id>_1"; or shows why the server refused. A reply
 * within a batch may leave it to that to tell the time.
 */
export function parser_data(
  reply?: NetReply | null,
  request: NetRequest = {},
  asked_turn?: number,
  time?: number,
): void {
  if (!reply) return
  if (reply.time) server.follow(reply.time)
  if (succeeded(reply)) {
    if (asked_turn !== undefined) doubts.note_answer(request, asked_turn, reply)
    const heard_turn = next_turn()
    const { scene, unasked } = cause()
    const to = {
      request: as_question(request),
      scene,
      unasked: request.unasked ?? unasked,
      asked_turn,
      heard_turn,
      time: reply.time ?? reply.old_time ?? time,
    }
    if (has_strays(reply))
      oz_log(`The answer to ${id_of(request)} has an item without the number of its message`, 'error')
    for (const item of items_of(reply)) deliver(item, to)
    state_changed()
    return
  }
  notice(OZ_NOTICE.SET_WAIT, false)
  tell_refusal(reply, request)
}
